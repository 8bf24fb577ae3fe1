/** Kinds of income that pay back an advance automatically. The last tile opens the FAQ. */
export const noDueDateList = [
  { icon: 'icons/NoDuePayCheck_dagtcg.png', title: 'Paycheck' },
  { icon: 'icons/NoDueGovBenefits_ivpvpo.png', title: 'Govt benefits' },
  { icon: 'icons/NoDueRefunds_d7yjp1.png', title: 'Refunds' },
  { icon: 'icons/NoDueSideGigs_ehp4bj.png', title: 'Side-gigs' },
  { icon: 'icons/NoDueFriendsFamily_kkonaf.png', title: 'Friends & family' },
  { icon: 'icons/NoDueChildCredit_udemix.png', title: 'Child credit' },
  { icon: 'icons/NoDueDisablityInsurance_jnzidp.png', title: 'Disability Insurance' },
  { icon: 'icons/NoDueOtherTransfers_vfqpoq.png', title: 'Other transfers' },
  { icon: 'icons/dots_gnaoit.png', title: 'View FAQ', isLink: true },
];
