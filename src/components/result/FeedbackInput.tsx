import { type Ref, useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { useBackKey } from '../../hooks/useBackKey';
import { useLater } from '../../hooks/useLater';
import { goHome } from '../../services/goHome';
import { clicked } from '../../telemetry/events';
import { CustomButton } from '../button/CustomButton';
import { CustomBottomSheet, type SheetHandle } from '../sheet/CustomBottomSheet';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { TextField } from '../ui/TextField';
import { mutationStoreFeedback } from './sendFeedback';

interface FeedbackInputProps {
  bottomSheetModalRef: Ref<SheetHandle>;
  /** Screen name in analytics events. */
  title: string;
}

export function FeedbackInput({ bottomSheetModalRef, title }: FeedbackInputProps) {
  const [text, setText] = useState('');
  const [isInvalid, setIsInvalid] = useState(false);
  const [isSending, setIsSending] = useState(false);
  const field = useRef<TextInput>(null);
  const { later } = useLater();
  // The screen can only be left by its own buttons, so the back key does nothing.
  useBackKey(() => true);

  async function submit() {
    const feedback = text.trim();
    if (!feedback) {
      setText('');
      setIsInvalid(true);
      field.current?.focus();
      return;
    }
    clicked('(KA) Entered on Feedback bottom sheet (rate)', { screenName: title, feedBack: feedback });
    clicked('(KA) Clicked submit on Feedback bottom sheet (rate)', { screenName: title });
    Keyboard.dismiss();
    setIsSending(true);
    await mutationStoreFeedback({ action: 'dislike', feedback });
    setIsSending(false);
    later(goHome);
  }

  return (
    <CustomBottomSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[380]}
      enablePanDownToClose={false}
      enableHandlePanningGesture={false}
      enableContentPanningGesture={false}
      label="Feedback"
    >
      <Stack gap="s4" pt="s2">
        <Text preset="headingLarge" role="heading">
          What Can we do better?
        </Text>
        <TextField
          ref={field}
          aria-label="Feedback"
          placeholder="What is your feedback?"
          multiline
          numberOfLines={4}
          value={text}
          errorMessage={isInvalid ? 'Feedback is required' : undefined}
          onChangeText={(typed) => {
            setText(typed);
            setIsInvalid(false);
          }}
        />
        <CustomButton
          label={isSending ? 'Submitting...' : 'Submit'}
          disabled={!text || isSending}
          onPress={submit}
        />
      </Stack>
    </CustomBottomSheet>
  );
}
