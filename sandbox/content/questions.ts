/** The answer is simple HTML. */
type Question = readonly [question: string, answer: string];

/** By subject, then by the type that the app requests for a screen. */
export const questions: Record<string, Record<string, Question[]>> = {
  'Your account': {
    default: [
      [
        'How do I reach somebody at Kivo?',
        '<p>Tap <b>Chat with us</b> above. We answer every day, usually within a few minutes.</p>',
      ],
      [
        'Is my money safe with Kivo?',
        '<p>Your balance is held by our partner bank. Every payment asks for your PIN or your phone’s lock first.</p>',
      ],
      [
        'Where do I change my phone number or e-mail?',
        '<p>In your account: tap your picture on <b>Home</b>, then the pencil beside what has changed.</p>',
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
        '<ul><li>Wait half a minute, then tap <b>Resend</b>.</li><li>Look whether the number or e-mail is right.</li><li>For an e-mail, look among the unwanted ones too.</li></ul>',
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
        '<p>You have to be 18 to use Kivo, and it helps us find your record.</p>',
      ],
    ],
    'review-name-page': [
      [
        'Which name do I enter?',
        '<p>The one on your driving licence or passport. With another one we can’t find you.</p>',
      ],
      [
        'Who sees my social security number?',
        '<p>Nobody at Kivo. It goes in encrypted form to the service that checks it.</p>',
      ],
    ],
    'security-page': [
      [
        'PIN or the phone’s own lock: which is better?',
        '<p>Both keep others out. The phone’s lock is quicker, the PIN works when your finger or face isn’t recognised.</p>',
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
        '<p>Money that comes in or goes out, dues, and bills ahead. You choose which in <b>Settings</b>.</p>',
      ],
    ],
    settings: [
      [
        'Where do I turn off messages?',
        '<p>Under <b>Notifications</b> on this page, for each kind and each way separately.</p>',
      ],
      [
        'How do I change my PIN?',
        '<p>Tap <b>Forgot PIN</b> where you are asked for it. We send you a code, and you choose a new one.</p>',
      ],
    ],
    notifications: [
      [
        'Why did a message lead nowhere?',
        '<p>Some only tell you something. Those about a page of the app open it.</p>',
      ],
      ['Can I delete messages?', '<p>No, but they make room for newer ones.</p>'],
    ],
    waitlist: [],
    'varn-to-kivo': [
      [
        'What happened to my old account?',
        '<p>It is the same one under a new name. Your balance, banks and cards are as they were.</p>',
      ],
    ],
    'send-on-us-page': [
      [
        'When does my friend get the invite?',
        '<p>At once, as a text message. You both see it as soon as they have joined.</p>',
      ],
    ],
  },
  'Banks and cards': {
    'link-bank-account': [
      [
        'Why should I link my bank?',
        '<p>Kivo reads what comes in and goes out, to plan your budget and to offer you an advance. It can’t move money without you.</p>',
      ],
      [
        'My bank isn’t listed.',
        '<p>Try its full name, or the name on your card. If it still isn’t there, we don’t work with it yet.</p>',
      ],
      ['Do you keep my bank password?', '<p>No. You enter it at your bank, and we never see it.</p>'],
    ],
    'linked-accounts': [
      [
        'What does “Primary” mean?',
        '<p>The account that your advances go to, and that your dues come from.</p>',
      ],
      [
        'How do I remove a card?',
        '<p>Tap <b>Remove</b> beside it. The last card stays while you have dues.</p>',
      ],
    ],
    'unlinking-account': [
      [
        'What happens when I unlink a bank?',
        '<p>Its transactions leave your budget. Payments under way are still carried out.</p>',
      ],
    ],
    'adding-debit-card-to-pay': [
      ['Which cards can I add?', '<p>Debit cards in your own name, of the bank that you linked.</p>'],
    ],
    'card-status-pending': [
      [
        'How long does it take to verify a card?',
        '<p>Up to two days. We tell you as soon as it is done.</p>',
      ],
    ],
    'verification-failed-on-hold': [
      [
        'Why couldn’t you verify my card?',
        '<p>Mostly because the name on it isn’t yours, or the card belongs to another bank. Send us a statement, or add another card.</p>',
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
        '<p>Banks send them once a day. New ones can take until tomorrow.</p>',
      ],
    ],
  },
  'Send, receive, withdraw': {
    transactions: [
      [
        'What does “Pending” mean?',
        '<p>The money is on its way. Until it arrives the amount can still change.</p>',
      ],
      ['I don’t know this payment.', '<p>Open it, and tap <b>Help</b>. We look into it with you.</p>'],
    ],
    'sender-screens': [
      [
        'Can I pay somebody who doesn’t use Kivo?',
        '<p>Yes. They get a link by text message, and the money once they have joined.</p>',
      ],
      [
        'Can I take a payment back?',
        '<p>Until the other one has claimed it: open it among your transactions.</p>',
      ],
    ],
    'enter-amount-send': [
      [
        'How much can I send?',
        '<p>As much as your balance and your advance allow. A payment that is too large says so.</p>',
      ],
    ],
    'enter-amount': [['How soon is the money here?', '<p>By debit card at once.</p>']],
    withdrawal: [
      [
        'How much can I withdraw?',
        '<p>The amount under <b>Available</b>. It leaves out money that is still on its way to you.</p>',
      ],
      [
        'When does a withdrawal arrive?',
        '<p>On a debit card within minutes, on a bank account within three business days.</p>',
      ],
    ],
    'choose-options': [
      [
        'Which way is the quickest?',
        '<p>The instant transfer to your debit card. The transfer to your bank is free.</p>',
      ],
    ],
    'disbursal-destination': [
      [
        'Can I withdraw to somebody else’s account?',
        '<p>No. Money leaves Kivo only to accounts in your own name. To pay others, use <b>Pay</b>.</p>',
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
        '<ul><li>a linked bank account</li><li>regular income on it</li><li>a membership plan</li></ul>',
      ],
    ],
    'not-qualified-what-next': [
      [
        'How can I get an advance later?',
        '<p>Your cheat sheet names what would help most. We look again each time that you come back.</p>',
      ],
    ],
    'selecting-income-expenses-and-subscriptions': [
      [
        'Why do I have to review my transactions?',
        '<p>You know best which of them are your pay, your bills and your subscriptions.</p>',
      ],
    ],
    'allow-access-prosperas': [
      [
        'What do you do with data of my phone?',
        '<p>It helps us decide about your advance. We don’t look at pictures or messages, and we sell nothing.</p>',
      ],
    ],
    cashback: [
      ['How much of my advance can I take?', '<p>All of it or a part. You pay back only what you took.</p>'],
    ],
    dues: [
      [
        'What happens when I pay late?',
        '<p>Your advance stays closed until you have paid. There is no interest.</p>',
      ],
      ['Can I pay earlier?', '<p>Yes, at any time.</p>'],
    ],
    'waive-late-fees': [
      [
        'Who can have a late fee waived?',
        '<p>Everybody whose circumstances have changed. Tell us what happened, and we decide at once.</p>',
      ],
    ],
  },
  'Your plan': {
    'choose-plan': [
      ['Can I change my plan later?', '<p>Yes, at any time. The new one begins at once.</p>'],
      [
        'How do I end my plan?',
        '<p>On our website. The way there is in your account, under <b>Subscriptions</b>.</p>',
      ],
    ],
    'subscription-screen': [
      ['When is my plan renewed?', '<p>On the same day each month. The date stands on this page.</p>'],
    ],
    'terms-help': [
      [
        'What do I agree to?',
        '<p>To the monthly price, which we take from the account that you choose here, until you end the plan.</p>',
      ],
    ],
  },
  Budget: {
    'budget-home-screen': [
      [
        'How is “Safe to spend” worked out?',
        '<p>What came in, less your bills and what you have spent already.</p>',
      ],
      [
        'I have filed my taxes. Does my refund count?',
        '<p>As soon as it has arrived in a linked account. Until then the page of your return says how it is getting on.</p>',
      ],
    ],
    'pfm-onboarding': [
      ['How long does the set-up take?', '<p>About two minutes. You can change everything later.</p>'],
    ],
    'upcoming-bills': [
      [
        'How do you know my bills?',
        '<p>From what you paid in the months before. A date or an amount can differ a little.</p>',
      ],
    ],
    'budget-settings': [
      ['Will I get the same message twice?', '<p>Only if you switch on more than one way to get it.</p>'],
      [
        'What happens when I switch my passcode off?',
        '<p>Your phone’s own lock opens Kivo, if it is on. Without any lock you choose a new one at the next start.</p>',
      ],
    ],
    'category-details': [
      [
        'How do I move a payment to another category?',
        '<p>Open the payment and choose the right one. Later payments there follow it.</p>',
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
      ['What is an alert?', '<p>Something new in your credit report. Look whether it was you.</p>'],
    ],
    'score-simulator': [['Is the result certain?', '<p>No, an estimate. Other changes count as well.</p>']],
    'debt-analysis': [
      ['Which debts are listed?', '<p>Those in your credit report: cards, loans and mortgages.</p>'],
    ],
    'identity-protect': [
      [
        'What do you watch for me?',
        '<p>Places where stolen data is traded. You choose which of your data we look for.</p>',
      ],
    ],
    'idp-add-id': [
      [
        'Is it safe to enter my documents here?',
        '<p>Yes. They are encrypted before they leave your phone.</p>',
      ],
    ],
    'idp-alert': [
      [
        'My data was found. What now?',
        '<p>Follow the steps in the alert. Changing the password comes first.</p>',
      ],
    ],
    'idp-insurance': [
      [
        'What does the insurance pay?',
        '<p>What it costs to get your identity back, up to the sum on this page.</p>',
      ],
    ],
  },
  Rewards: {
    cashboost: [
      [
        'How do I get a Boost?',
        '<p>It comes by itself when you use Kivo regularly. It raises your advance for a while.</p>',
      ],
    ],
    'boost-details': [
      ['How long is a Boost there?', '<p>Until the time on its card. After that it can’t be used.</p>'],
    ],
    'choose-gift-card': [['Can I return a gift card?', '<p>No. Once bought, it can only be spent.</p>']],
    'my-gift-cards': [
      [
        'How do I use my gift card?',
        '<p>Show its code at the till, or type it in at the shop’s website.</p>',
      ],
    ],
  },
  Taxes: {
    'tax-landing': [['Is filing really free?', '<p>Yes, for your federal and your state return.</p>']],
    'why-file-tax': [['Do I have to file?', '<p>Most people with an income do. Many get money back.</p>']],
    'tax-get-started': [['What do I need?', '<p>Your W-2, and the account for your refund.</p>']],
    'tax-filing': [['Can I go on later?', '<p>Yes. Everything that you have entered is kept.</p>']],
    'column-tax': [
      ['Who prepares my return?', '<p>Our tax partner, with what you enter on these pages.</p>'],
    ],
    'tax-return': [
      ['When does my refund come?', '<p>Mostly within 21 days after your return was accepted.</p>'],
    ],
    'tax-consent': [
      ['What do I consent to?', '<p>That our partner tells us how your return is getting on.</p>'],
    ],
    'tax-hooray': [
      ['What happens next?', '<p>The tax office looks at your return. We tell you when it is accepted.</p>'],
    ],
    'tax-spread-the-love': [
      ['What do my friends see?', '<p>Only that you filed with Kivo, and no figures.</p>'],
    ],
  },
  Driving: {
    'kivo-drive': [
      [
        'Why is a drive missing?',
        '<p>Kivo has to know your place all the time, also when the app is closed. Look in your phone’s settings.</p>',
      ],
      ['Do I need to start the app before I drive?', '<p>No. Your phone notices drives by itself.</p>'],
    ],
    'car-insurance': [
      ['Does a quote cost anything?', '<p>No. It doesn’t touch your credit score either.</p>'],
    ],
  },
};
