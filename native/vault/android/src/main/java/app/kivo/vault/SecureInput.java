package app.kivo.vault;

import static android.text.InputType.*;

import android.content.Context;
import android.graphics.Typeface;
import android.view.Gravity;
import android.view.View;
import android.view.inputmethod.EditorInfo;
import com.facebook.react.common.assets.ReactFontManager;
import com.verygoodsecurity.vgscollect.core.model.state.tokenization.VGSVaultStorageType;
import com.verygoodsecurity.vgscollect.view.InputFieldView;
import com.verygoodsecurity.vgscollect.view.card.FieldType;
import com.verygoodsecurity.vgscollect.view.card.validation.payment.ChecksumAlgorithm;
import com.verygoodsecurity.vgscollect.view.card.validation.rules.PaymentCardNumberRule;
import com.verygoodsecurity.vgscollect.view.card.validation.rules.VGSInfoRule;
import com.verygoodsecurity.vgscollect.view.core.serializers.VGSExpDateSeparateSerializer;
import java.util.Collections;

/** The SDK's text input, set up for one kind of text. */
final class SecureInput extends InputFieldView {
  SecureInput(Context context, Kind kind) {
    super(context);
    setupViewType(
        switch (kind) {
          case SSN -> FieldType.SSN;
          case CARD_NUMBER -> FieldType.CARD_NUMBER;
          case CARD_EXPIRY -> FieldType.CARD_EXPIRATION_DATE;
          default -> FieldType.INFO;
        });
    // This ends the masking that the type of the social security number starts, so it comes first.
    setSingleLine(true);
    setInputType(
        switch (kind) {
          case NAME -> TYPE_CLASS_TEXT | TYPE_TEXT_FLAG_CAP_WORDS | TYPE_TEXT_FLAG_NO_SUGGESTIONS;
          case EMAIL -> TYPE_CLASS_TEXT | TYPE_TEXT_VARIATION_EMAIL_ADDRESS;
          case DRIVING_LICENSE, MEDICAL_ID, PASSPORT ->
              TYPE_CLASS_TEXT | TYPE_TEXT_FLAG_CAP_CHARACTERS | TYPE_TEXT_FLAG_NO_SUGGESTIONS;
          case SSN -> TYPE_CLASS_NUMBER | TYPE_NUMBER_VARIATION_PASSWORD;
          case CARD_EXPIRY -> TYPE_CLASS_DATETIME;
          default -> TYPE_CLASS_NUMBER;
        });
    setRules(kind);
    // The code of a card is entered beside its expiry date, but Android only looks for a next field below.
    setKeyboardAction(kind == Kind.CARD_EXPIRY ? EditorInfo.IME_ACTION_NEXT : EditorInfo.IME_ACTION_UNSPECIFIED);

    setBackground(null);
    setGravity(Gravity.CENTER_VERTICAL);
    // The box behind the text is white in dark mode too.
    setTextColor(0xff000000);
    setHintTextColor(0xff696969);
    setTypeface(
        ReactFontManager.getInstance()
            .getTypeface("ClashGrotesk-Regular", Typeface.NORMAL, context.getAssets()));
  }

  private void setRules(Kind kind) {
    switch (kind) {
      case SSN -> setOutputNumberDivider("");
      case CARD_NUMBER -> {
        setNumberDivider("-");
        applyValidationRule(
            new PaymentCardNumberRule.ValidationBuilder()
                .setAlgorithm(ChecksumAlgorithm.LUHN)
                .setAllowableMinLength(13)
                .setAllowableMaxLength(19)
                .setAllowToOverrideDefaultValidation(true)
                .build());
      }
      case CARD_EXPIRY -> {
        setDatePattern("MM/yy");
        setMinDate(System.currentTimeMillis());
        setFieldDataSerializers(
            Collections.singletonList(
                new VGSExpDateSeparateSerializer(ResultText.EXPIRY_MONTH, ResultText.EXPIRY_YEAR)));
      }
      default -> {
        applyMaxLength(kind.maxLength);
        applyValidationRule(new VGSInfoRule.ValidationBuilder().setRegex(kind.pattern).build());
      }
    }
    // Nobody may store the code of a card for long.
    if (kind == Kind.CARD_CODE) applyStorageType(VGSVaultStorageType.VOLATILE);
  }

  /** Whether the keyboard's action key closes it. Otherwise it opens the next field, if there is one. */
  void setDone(boolean isDone) {
    setKeyboardAction(isDone ? EditorInfo.IME_ACTION_DONE : EditorInfo.IME_ACTION_UNSPECIFIED);
  }

  private void setKeyboardAction(int action) {
    setImeOptions(action | EditorInfo.IME_FLAG_NO_PERSONALIZED_LEARNING);
  }

  /** Also decides what autofill offers. Social security numbers, bank accounts and documents get nothing. */
  @Override
  public void setFieldName(String name) {
    super.setFieldName(name);
    String hint =
        switch (name) {
          case "firstName" -> "personGivenName";
          case "middleName" -> "personMiddleName";
          case "lastName" -> "personFamilyName";
          case "email" -> View.AUTOFILL_HINT_EMAIL_ADDRESS;
          case "phoneNumber" -> "phoneNational";
          case "cardNumber" -> View.AUTOFILL_HINT_CREDIT_CARD_NUMBER;
          case "cardExp" -> View.AUTOFILL_HINT_CREDIT_CARD_EXPIRATION_DATE;
          case "cardCvc" -> View.AUTOFILL_HINT_CREDIT_CARD_SECURITY_CODE;
          default -> null;
        };
    if (hint == null) setImportantForAutofill(View.IMPORTANT_FOR_AUTOFILL_NO);
    else setAutofillHints(hint);
  }
}
