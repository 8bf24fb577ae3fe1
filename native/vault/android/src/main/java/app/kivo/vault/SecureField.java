package app.kivo.vault;

import android.content.Context;
import android.text.InputFilter;
import android.view.View;
import android.widget.FrameLayout;
import android.widget.TextView;
import java.util.LinkedHashSet;
import java.util.Set;

/** A secure field as React Native knows it: a view that contains the SDK's text input. */
final class SecureField extends FrameLayout {
  /** All fields of the form in front. The screens below it are detached, but not the hidden pages of the form. */
  static final Set<SecureField> inFront = new LinkedHashSet<>();

  final SecureInput input;
  private final TextView textInput;
  private String prefilled;

  SecureField(Context context, Kind kind) {
    super(context);
    input = new SecureInput(context, kind);
    // The SDK's frame around the text input works only until it is detached for the first time. So it stays outside of
    // the window, and only what it creates when it is attached moves here.
    input.onAttachedToWindow();
    textInput = (TextView) input.getChildAt(0);
    input.removeView(textInput);
    addView(textInput);
    // Screen readers skip a text input's own description once it contains text, or shows a placeholder. They always read
    // its label, which is this view: see `setId`. They must not stop here as well.
    setImportantForAccessibility(IMPORTANT_FOR_ACCESSIBILITY_NO);
    if (kind == Kind.EMAIL || kind == Kind.PHONE) removeAdditions(kind);
  }

  private void removeAdditions(Kind kind) {
    InputFilter additions =
        (source, start, end, text, from, to) -> {
          String added = source.subSequence(start, end).toString();
          String kept = kind.withoutAdditions(added);
          // A keyboard could enter typed characters twice if they were replaced, even by the same ones.
          return kept.equals(added) ? null : kept;
        };
    textInput.setFilters(new InputFilter[] {additions, new InputFilter.LengthFilter(kind.maxLength)});
  }

  /** An empty text, or the same one again, must not replace what the user typed. */
  void prefill(String value) {
    if (value == null || value.isEmpty() || value.equals(prefilled)) return;
    prefilled = value;
    input.setText(value);
  }

  /** Closes the keyboard, unless it already belongs to another field. */
  void blur() {
    if (!textInput.isFocused()) return;
    input.hideKeyboard();
    textInput.clearFocus();
  }

  /**
   * The keyboard's "Next" key asks for the next view. React Native's scroll views also return buttons, which refuse the
   * focus while the phone is used by touch, and Android 12 then ends the app. Without a next view, the key says "Done".
   */
  @Override
  public View focusSearch(View focused, int direction) {
    View next = super.focusSearch(focused, direction);
    // The list contains only views that would accept the focus at this moment: with a hardware keyboard also buttons.
    return next == null || next.getFocusables(direction).isEmpty() ? null : next;
  }

  /** React Native takes each id for one of its own, and would report touches to another view. */
  @Override
  public void setId(int id) {
    super.setId(id);
    textInput.setId(id);
    setLabelFor(id);
  }

  @Override
  public void setOnFocusChangeListener(OnFocusChangeListener listener) {
    input.setOnFocusChangeListener((view, hasFocus) -> listener.onFocusChange(this, hasFocus));
  }

  /** React Native ignores such requests, so the text input would never be laid out again. */
  @Override
  public void requestLayout() {
    super.requestLayout();
    post(
        () -> {
          measure(
              MeasureSpec.makeMeasureSpec(getWidth(), MeasureSpec.EXACTLY),
              MeasureSpec.makeMeasureSpec(getHeight(), MeasureSpec.EXACTLY));
          layout(getLeft(), getTop(), getRight(), getBottom());
        });
  }

  @Override
  protected void onAttachedToWindow() {
    super.onAttachedToWindow();
    inFront.add(this);
  }

  @Override
  protected void onDetachedFromWindow() {
    inFront.remove(this);
    super.onDetachedFromWindow();
  }
}
