import { CurrentInsuranceProvider } from '../../domains/drive/CurrentInsuranceProvider';

/** The values are both shown to the user and sent to the backend. */
export const EmploymentType = { SALARIED: 'Salaried', SELF_EMPLOYED: 'Self-employed' } as const;

export const TotalAnnualIncome = {
  UP_TO_$20K: 'up to $20K',
  $20K_TO_$40K: '$20K - $40K',
  $40K_TO_$60K: '$40K - $60K',
  ABOVE_$60K: 'above $60K',
} as const;

type Values<T> = T[keyof T];

export interface Answers {
  currentInsuranceProvider: Values<typeof CurrentInsuranceProvider>;
  employmentType: Values<typeof EmploymentType>;
  totalAnnualIncome?: Values<typeof TotalAnnualIncome>;
  employer: string;
}

export const firstAnswers: Answers = {
  currentInsuranceProvider: CurrentInsuranceProvider.NOT_INSURED,
  employmentType: EmploymentType.SALARIED,
  employer: '',
};

export const isSalaried = ({ employmentType }: Pick<Answers, 'employmentType'>): boolean =>
  employmentType === EmploymentType.SALARIED;

/** Self-employed users have no employer. The form keeps the text in case they change their choice. */
export const toSend = ({ employer, ...answers }: Answers) =>
  isSalaried(answers) ? { ...answers, employer: employer.trim() } : answers;
