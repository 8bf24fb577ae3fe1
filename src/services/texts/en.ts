export const en = {
  error: {
    fallback: {
      network: 'Please check your internet connect and try again.',
      technical: 'We are facing some technical error, please check back later',
    },
    validation: {
      dob: {
        above18: 'You need to be at least 18 years old.',
      },
      phoneNumber: 'Please enter a valid Phone Number.',
      firstName: 'Please enter a valid First name.',
      middleName: 'Please enter a valid Middle name.',
      lastName: 'Please enter a valid Last name.',
      email: 'Please enter a valid email ID e.g. name@example.com',
      ssn: 'Please enter a valid SSN.',
      state: {
        invalid: 'Please enter a valid two character state code.',
        required: 'Please enter state',
      },
      city: 'Please enter City',
      address1: 'Please enter Home Address Line 1',
      zipCode: 'Please enter a valid Zip code of format xxxxx or xxxxx-xxxx',
      brellaWithdrawalAmount: "You can't withdraw less than $5 brella",
      withdrawalLimit: "You can't withdraw more than available balance",
      withdrawalAmount: "You can't withdraw less than $1",
      debitCard: 'Please select valid debit card',
      cardFirstName: 'Enter a valid first name',
      cardLastName: 'Enter a valid last name',
      cardNumber: 'Enter a valid card number',
      cardExp: 'Enter a valid expiry date',
      cardCvc: 'Enter a valid cvv number',
      samePhoneNumber: "You can't update with the same phone number",
      sameEmail: "You can't update with the same email",
      alreadyKivoPhoneNumber: "You can't update with other Kivo user's phone number",
      alreadyKivoEmail: "You can't update with other Kivo user's email",
      medicalId:
        'Invalid Medical Id. Medical Id should consist letters and numbers and should be of 11 digits',
      passportNumber:
        'Invalid Passport number. Passport number should consist letters and numbers and should be of 9 digits',
      drivingLicenseNumber:
        'Invalid Driving License number. Driving License number should consist letters and numbers and should be of 9 digits',
      bankAccountNumber: 'Invalid Bank account number. Bank account number should be of 12 digits number',
      bankRoutingNumber: 'Invalid Bank routing number. Bank routing number should be of 9 digits number',
    },
    onboarding: {
      signUpPhone: {
        exists:
          'Looks like, you already have a Kivo account. Please wait few more sec, we are signing you in',
        blocked: 'Hey! Seems like this number is deactivated.',
      },
      verifyOTP: {
        failed: 'Woops! You entered the wrong code. Please try again.',
      },
      kycForm: {
        failed: 'Not able to create varn user.',
      },
      signupEmail: {
        blocked: 'Hey! Seems like this email is deactivated.',
      },
    },
    otp: {
      send: 'Hey! sorry, we were unable to send you an code this time. Please try again in a moment.',
      error: 'The code is incorrect. Please try again',
    },
  },
  feedback: {
    blockedCardMaxTries: {
      info: 'You’ve exceeded the attempts to enter correct card details. To prevent any fraudulent activity, your account has been blocked.',
    },
    blockedCardFlagged: {
      info: 'Your card has been flagged for spam activity. To prevent any fraud, your account has been blocked.',
    },
    blockedLoanStatus: {
      info: 'Your account has been blocked.',
    },
  },
};
