import { CurrentInsuranceProvider } from '../../domains/drive/CurrentInsuranceProvider';

/** What the questions can be answered with, in the words that are shown and sent. */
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

/** Only those who have an employer tell about one; what they typed before stays for them. */
export const toSend = ({ employer, ...answers }: Answers) =>
  isSalaried(answers) ? { ...answers, employer: employer.trim() } : answers;
