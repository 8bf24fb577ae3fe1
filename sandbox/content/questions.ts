/** The answer is simple HTML. */
type Question = readonly [question: string, answer: string];

/** By subject, then by the type that the app requests for a screen. */
export const questions: Record<string, Record<string, Question[]>> = {
  'Your account': {
    default: [
      [
        'How do I reach somebody at Kivo?',
        '<p>Open <b>Help and support</b> and tap <b>Chat with us</b>.</p>',
      ],
      [
        'Is my money safe with Kivo?',
        '<p>Yes. Nobody can send it or take it out without your PIN or your phone’s lock.</p>',
      ],
      [
        'Where do I change my phone number or e-mail?',
        '<p>Tap your picture on <b>Home</b>, then the pencil next to your number or e-mail.</p>',
      ],
    ],
    'phone-page': [
      [
        'Why do you need my phone number?',
        '<p>We send a code to it, so that nobody else can sign in as you.</p>',
      ],
      ['Can I use a number from abroad?', '<p>Not yet. Kivo works with US numbers only.</p>'],
    ],
    'otp-page': [
      [
        'I didn’t get a code. What can I do?',
        '<ul><li>Check that the number or e-mail is right.</li><li>Look in your spam folder.</li><li>Wait half a minute, then ask for a new code.</li></ul>',
      ],
    ],
    'login-section': [
      [
        'I have a new phone number. How do I sign in?',
        '<p>Sign in with your e-mail, then change the number in your account.</p>',
      ],
      ['Do I have a password?', '<p>No. Each time you sign in we send you a new code.</p>'],
    ],
    'dob-page': [
      [
        'Why do you ask for my birth date?',
        '<p>You have to be 18 to use Kivo. Your birth date also helps us find your record.</p>',
      ],
    ],
    'review-name-page': [
      [
        'Which name do I enter?',
        '<p>The one on your driver’s license or passport. With another name we can’t find you.</p>',
      ],
      [
        'Who sees my social security number?',
        '<p>Nobody at Kivo. It is encrypted and goes to the service that checks it.</p>',
      ],
    ],
    'security-page': [
      [
        'PIN or the phone’s own lock: which is better?',
        '<p>Both keep others out. Your phone’s lock is faster. A PIN also works when your phone doesn’t recognize you.</p>',
      ],
      [
        'I forgot my PIN.',
        '<p>Tap <b>Forgot PIN</b> where you are asked for it. We send you a code to set a new one.</p>',
      ],
    ],
    'kivotag-page': [
      [
        'What is a @kivotag?',
        '<p>A short name by which friends can pay you, without your number or bank details.</p>',
      ],
      ['Can I change it later?', '<p>No. Others may have written it down, so it stays yours.</p>'],
    ],
    'push-notifications-page': [
      [
        'What will you notify me about?',
        '<p>Money from friends, advances that were paid back, and anything that needs your approval.</p>',
      ],
    ],
    settings: [
      ['Where do I turn off alerts?', '<p>In <b>Settings</b>, under <b>Notifications</b>.</p>'],
      [
        'How do I change my PIN?',
        '<p>Tap <b>Forgot PIN</b> where you are asked for it. We send you a code, and you choose a new one.</p>',
      ],
    ],
    notifications: [
      ['Why did a message lead nowhere?', '<p>Some messages have no page to open.</p>'],
      ['Can I delete messages?', '<p>No. New messages appear above the old ones.</p>'],
    ],
    waitlist: [],
    'varn-to-kivo': [
      [
        'What happened to my old account?',
        '<p>It has a new name. Your balance, banks and cards are the same.</p>',
      ],
    ],
    'send-on-us-page': [
      [
        'Where do I get a referral code?',
        '<p>From a friend who uses Kivo. You can also go on without a code.</p>',
      ],
    ],
  },
  'Banks and cards': {
    'link-bank-account': [
      [
        'Why should I link my bank?',
        '<p>We use your income and bills to plan your budget and to offer you an advance. We only take money for your plan and its late fees, for advances that you took, and when you add money yourself.</p>',
      ],
      [
        'My bank isn’t listed.',
        '<p>Search for its full name, or the name on your card. If it still isn’t there, we don’t work with it yet.</p>',
      ],
      ['Do you keep my bank password?', '<p>No. You enter it at your bank, and we never see it.</p>'],
    ],
    'linked-accounts': [
      ['Which account do you take my dues from?', '<p>The checking account that you linked first.</p>'],
      [
        'How do I remove a card?',
        '<p>In <b>Linked Accounts</b>, tap <b>Remove</b> next to the card. Your main card can only be replaced.</p>',
      ],
    ],
    'unlinking-account': [
      [
        'What happens when I unlink a bank?',
        '<p>Its transactions disappear from your budget. You can’t unlink a bank while you have dues.</p>',
      ],
    ],
    'adding-debit-card-to-pay': [
      ['Which cards can I add?', '<p>Debit cards in your own name, from a bank that you linked.</p>'],
    ],
    'card-status-pending': [
      [
        'How long does it take to verify a card?',
        '<p>Up to two days. You get a message in the app when it is done.</p>',
      ],
    ],
    'verification-failed-on-hold': [
      [
        'Why couldn’t you verify my card?',
        '<p>Usually because the name on it isn’t yours, or because it is from another bank. Send us a bank statement, or add another card.</p>',
      ],
    ],
    'send-bank-statement': [
      [
        'What has to be on the statement?',
        '<ul><li>your name</li><li>the last four digits of the card</li><li>a date within the last two months</li></ul>',
      ],
    ],
    'missing-transaction-screens': [
      [
        'Why are transactions missing?',
        '<p>Your bank sends them once a day. New ones can take until tomorrow.</p>',
      ],
    ],
  },
  'Send, receive, withdraw': {
    transactions: [
      [
        'What does “Pending” mean?',
        '<p>The money hasn’t arrived yet. If nobody claims a payment within three days, it comes back to you.</p>',
      ],
      ['I don’t know this payment.', '<p>Tap <b>Chat with us</b>. We look into it with you.</p>'],
    ],
    'sender-screens': [
      [
        'Can I pay somebody who doesn’t use Kivo?',
        '<p>Yes. They get the money when they join. If they don’t join within three days, it comes back to you.</p>',
      ],
      [
        'Can I take a payment back?',
        '<p>Yes, until the other person has claimed it. Open it in your transactions and tap <b>Cancel Payment</b>.</p>',
      ],
    ],
    'enter-amount-send': [['How much can I send?', '<p>Up to $500 a day.</p>']],
    'enter-amount': [['When is the money in my balance?', '<p>Right away.</p>']],
    withdrawal: [
      [
        'How much can I withdraw?',
        '<p>The amount next to <b>Available</b>. You can withdraw once a day, and three times a week.</p>',
      ],
      [
        'When does a withdrawal arrive?',
        '<p>On a debit card within minutes, in a bank account in 3 to 5 business days.</p>',
      ],
    ],
    'choose-options': [
      [
        'Which way is the fastest?',
        '<p>A transfer to your debit card takes minutes. A bank transfer takes 3 to 5 business days. Both are free.</p>',
      ],
    ],
    'disbursal-destination': [
      [
        'Can I withdraw to somebody else’s account?',
        '<p>No, only to your own. To pay somebody else, tap <b>Pay</b> on <b>Home</b>.</p>',
      ],
    ],
  },
  'Cash advance': {
    'brella-welcome-screens': [
      [
        'What is Brella™?',
        '<p>A cash advance for the days before payday, without interest and without a credit check.</p>',
      ],
    ],
    'brella-qualification': [
      [
        'What do I need for an advance?',
        '<ul><li>a linked bank account</li><li>an income of at least $1,000 a month in that account</li><li>a Plus or Pro plan</li><li>a debit card</li></ul>',
      ],
    ],
    'not-qualified-what-next': [
      [
        'How can I get an advance later?',
        '<p>Your cheat sheet shows what would help most. We check again each time you open it.</p>',
      ],
    ],
    'selecting-income-expenses-and-subscriptions': [
      [
        'Why do I have to review my transactions?',
        '<p>You know best which ones are your pay, your bills and your subscriptions.</p>',
      ],
    ],
    'allow-access-prosperas': [
      [
        'What do you do with data from my phone?',
        '<p>It helps us decide about your advance. We don’t look at your pictures or messages, and we don’t sell your data.</p>',
      ],
    ],
    cashback: [
      ['How much of my advance can I take?', '<p>All of it or a part. You only pay back what you took.</p>'],
    ],
    dues: [
      [
        'How do I pay back my advance?',
        '<p>You don’t have to do anything. After two weeks we take it from your bank account, if there is enough money. You can also pay earlier.</p>',
      ],
      [
        'What if there isn’t enough money in my account?',
        '<p>We take it when there is. Until then you can’t send money, and you may not be able to withdraw any. You pay no interest.</p>',
      ],
    ],
    'waive-late-fees': [
      [
        'Who can have a late fee waived?',
        '<p>Anybody who is in a difficult situation, but only once, and only before the fee is paid. Tell us what happened, and we decide right away.</p>',
      ],
    ],
  },
  'Your plan': {
    'choose-plan': [
      [
        'Can I change my plan later?',
        '<p>Yes, at any time. You pay the new price from your next payment on.</p>',
      ],
      [
        'How do I end my plan?',
        '<p>On our website. You find the link in your account, under <b>Subscriptions</b>.</p>',
      ],
    ],
    'subscription-screen': [
      [
        'When is my plan renewed?',
        '<p>On the same day each month. Your <b>Subscription</b> page shows the date as <b>Next renewal</b>.</p>',
      ],
    ],
    'terms-help': [
      [
        'What do I agree to?',
        '<p>That we take the monthly price from the account of your debit card until you end the plan.</p>',
      ],
    ],
  },
  Budget: {
    'budget-home-screen': [
      [
        'Where do the amounts in my budget come from?',
        '<p>They are what you earned and spent in an average month. You can change them.</p>',
      ],
      [
        'I have filed my taxes. Does my refund count?',
        '<p>Yes, as soon as it arrives in a linked account.</p>',
      ],
    ],
    'pfm-onboarding': [
      ['How long does the set-up take?', '<p>About two minutes. You can change everything later.</p>'],
    ],
    'upcoming-bills': [
      [
        'How do you know my bills?',
        '<p>From what you paid last month. Dates and amounts can change a little.</p>',
      ],
    ],
    'budget-settings': [
      ['Will I get the same alert twice?', '<p>Only if you turn on more than one way to get it.</p>'],
      [
        'What happens when I turn off my passcode?',
        '<p>Kivo opens with your phone’s lock. If that is off too, you choose a new lock the next time.</p>',
      ],
    ],
    'category-details': [
      [
        'How do I move a payment to another category?',
        '<p>Open the payment and choose another category. Other payments stay where they are.</p>',
      ],
    ],
  },
  'Credit and identity': {
    'credit-welcome-screens': [
      ['Does looking at my score lower it?', '<p>No. You can look as often as you like.</p>'],
    ],
    'factor-screens': [
      [
        'Which factor counts most?',
        '<p>Paying on time. After that, how much of your credit limit you use.</p>',
      ],
    ],
    'credit-alerts': [
      ['What is an alert?', '<p>Something new in your credit report. Check that it was you.</p>'],
    ],
    'score-simulator': [
      ['Is the result certain?', '<p>No, it is an estimate. Other things change your score too.</p>'],
    ],
    'debt-analysis': [
      ['Which debts are listed?', '<p>Those in your credit report: cards, loans and mortgages.</p>'],
    ],
    'identity-protect': [
      [
        'What do you watch for me?',
        '<p>We look for your data in places where stolen data is sold. You choose which data.</p>',
      ],
    ],
    'idp-add-id': [
      [
        'Is it safe to enter my documents here?',
        '<p>Yes. They are encrypted before they leave your phone.</p>',
      ],
    ],
    'idp-alert': [
      ['My data was found. What now?', '<p>Follow the steps in the alert. Change your password first.</p>'],
    ],
    'idp-insurance': [
      [
        'What does the insurance pay?',
        '<p>What it costs you to get your identity back, up to $1 million.</p>',
      ],
    ],
  },
  Rewards: {
    cashboost: [
      [
        'How do I get a Boost?',
        '<p>Each Boost has a task, such as linking another bank. When you have done it, you can take out the money, and you don’t pay it back.</p>',
      ],
    ],
    'boost-details': [['How long can I use a Boost?', '<p>Until the date on its card.</p>']],
    'choose-gift-card': [['Can I return a gift card?', '<p>No. You can only spend it.</p>']],
    'my-gift-cards': [
      [
        'How do I use my gift card?',
        '<p>Show its code at the checkout, or enter it on the shop’s website.</p>',
      ],
    ],
  },
  Taxes: {
    'tax-landing': [['Is filing really free?', '<p>Yes, for your federal and your state return.</p>']],
    'why-file-tax': [['Do I have to file?', '<p>Most people with an income do. Many get money back.</p>']],
    'tax-get-started': [['What do I need?', '<p>Your W-2, and the account for your refund.</p>']],
    'tax-filing': [['Can I go on later?', '<p>Yes. We save what you have entered.</p>']],
    'column-tax': [
      ['Who prepares my return?', '<p>Our tax partner, with what you enter on these pages.</p>'],
    ],
    'tax-return': [
      ['When does my refund come?', '<p>Usually within 21 days after the IRS has accepted your return.</p>'],
    ],
    'tax-consent': [
      [
        'What do I consent to?',
        '<p>That our tax partner shares your return with us, so that you see it in Kivo.</p>',
      ],
    ],
    'tax-hooray': [
      [
        'What happens next?',
        '<p>The IRS checks your return. You can follow it in Kivo, under <b>Taxes</b>.</p>',
      ],
    ],
    'tax-spread-the-love': [
      ['What do my friends see?', '<p>Only that you filed with Kivo. They see no amounts.</p>'],
    ],
  },
  Driving: {
    'kivo-drive': [
      [
        'Why is a drive missing?',
        '<p>Kivo needs your location all the time, even when the app is closed. Check this in your phone’s settings.</p>',
      ],
      ['Do I need to start the app before I drive?', '<p>No. Drives are recorded automatically.</p>'],
    ],
    'car-insurance': [
      ['Does a quote cost anything?', '<p>No. It doesn’t affect your credit score either.</p>'],
    ],
  },
};
