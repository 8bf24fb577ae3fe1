/** Shown to users who knew the app by its former name. */
export const varnToKivoData = [
  {
    title: 'Varn is now Kivo!',
    description:
      "Our new symbol - The North Star - gives us guidance when lost. We’re building Kivo to guide us to a safer and better financial future. Let's get there, together",
    displayImage: 'kivo-app/images/intro2_waitlist.png',
    opened: '(KA) Opened the Transition Screen',
    next: "(KA) Clicked on See what's new on the Transition Screen",
  },
  {
    title: 'Get cash for emergencies',
    description:
      'With Brella (previously Varn), get $20 - $1,000 cash for emergencies like paying bills, gas, groceries & medicines. No income restrictions, no tips, no interest or credit checks!',
    displayImage: 'kivo-app/images/intro2_waitlist.png',
    opened: '(KA) Opened Introducing Brella Screen',
    next: '(KA) Clicked Next on Introducing Brella Screen',
  },
  {
    title: 'Kivo money\ninstantly to anyone',
    description:
      'Send and receive money via your Kivo wallet.\u2028Transfer cash, cheque, gift cards to anyone, anytime. Keep Kivoing!',
    displayImage: 'kivo-app/images/intro3_waitlist.png',
    opened: '(KA) Opened Kivo money instantly to anyone Screen',
    next: '(KA) Clicked Next on Kivo money instantly to anyone Screen',
  },
  {
    title: 'File federal and state taxes for FREE',
    description:
      'Maximum refund guaranteed. File taxes for multiple states, all combinations supported- W2, 1099, single, joint & more.',
    displayImage: 'kivo-app/images/intro4_waitlist.png',
    opened: '(KA) Opened File federal and state taxes for FREE Screen',
    next: '(KA) Clicked Next on File Federal and state taxes for FREE Screen',
  },
  {
    title: 'Get financial insights with feeds',
    description:
      'Track your spends, follow an automated personalized budget, get alerts to avoid overdraft, reminders on upcoming bills and much more.',
    displayImage: 'kivo-app/images/intro5_waitlist.png',
    opened: '(KA) Opened Get financial insights with feeds Screen',
    next: '(KA) Clicked Next on financial insights with feeds Screen',
  },
] as const;
