import type { Color } from '../../constants/tokens';

const statuses: Record<string, [label: string, color: Color]> = {
  NOT_STARTED: ['Not started', '#6B6B6B'],
  STARTED: ['In progress', '#D97706'],
  NOT_SUBMITTED: ['In progress', '#D97706'],
  SUBMITTED: ['Submitted', '#276EF1'],
  ACCEPTED: ['Accepted', '#05944F'],
  REJECTED: ['Rejected', '#E11900'],
  RETRYABLE: ['Issues found', '#D44333'],
};

export const isKnown = (status = ''): boolean => status in statuses;

export const getFormattedSubmissionStatus = (status = ''): string =>
  statuses[status]?.[0] ?? 'Not applicable';

export const getJurisdictionStatusColor = (status = ''): Color => statuses[status]?.[1] ?? '#A3A3A3';

/** Whether the tax office has sent something back. */
export const hasIssues = (status?: string): boolean => status === 'REJECTED' || status === 'RETRYABLE';

/** The names of the states and territories. The federal return has none. */
export const StateMapping: Readonly<Record<string, string | undefined>> = {
  AL: 'Alabama',
  AK: 'Alaska',
  AS: 'American Samoa',
  AZ: 'Arizona',
  AR: 'Arkansas',
  CA: 'California',
  CO: 'Colorado',
  CT: 'Connecticut',
  DE: 'Delaware',
  DC: 'District Of Columbia',
  FM: 'Federated States Of Micronesia',
  FL: 'Florida',
  GA: 'Georgia',
  GU: 'Guam',
  HI: 'Hawaii',
  ID: 'Idaho',
  IL: 'Illinois',
  IN: 'Indiana',
  IA: 'Iowa',
  KS: 'Kansas',
  KY: 'Kentucky',
  LA: 'Louisiana',
  ME: 'Maine',
  MH: 'Marshall Islands',
  MD: 'Maryland',
  MA: 'Massachusetts',
  MI: 'Michigan',
  MN: 'Minnesota',
  MS: 'Mississippi',
  MO: 'Missouri',
  MT: 'Montana',
  NE: 'Nebraska',
  NV: 'Nevada',
  NH: 'New Hampshire',
  NJ: 'New Jersey',
  NM: 'New Mexico',
  NY: 'New York',
  NC: 'North Carolina',
  ND: 'North Dakota',
  MP: 'Northern Mariana Islands',
  OH: 'Ohio',
  OK: 'Oklahoma',
  OR: 'Oregon',
  PW: 'Palau',
  PA: 'Pennsylvania',
  PR: 'Puerto Rico',
  RI: 'Rhode Island',
  SC: 'South Carolina',
  SD: 'South Dakota',
  TN: 'Tennessee',
  TX: 'Texas',
  UT: 'Utah',
  VT: 'Vermont',
  VI: 'Virgin Islands',
  VA: 'Virginia',
  WA: 'Washington',
  WV: 'West Virginia',
  WI: 'Wisconsin',
  WY: 'Wyoming',
};
