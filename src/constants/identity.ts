/** In the order of the form. */
export const KYCSteps = ['name', 'address', 'ssn', 'email'] as const;
export type KYCStep = (typeof KYCSteps)[number];

/** Includes the District of Columbia and the territories. */
export const States: readonly string[] =
  'AL AK AS AZ AR CA CO CT DE DC FL GA GU HI ID IL IN IA KS KY LA ME MD MA MI MN MS MO MT NE NV NH NJ NM NY NC ND MP OH OK OR PA PR RI SC SD TN TX UT VT VA VI WA WV WI WY'.split(
    ' ',
  );
