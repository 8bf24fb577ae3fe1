import { useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Stack } from '../../components/ui/Stack';
import { renewUser } from '../../domains/user/renewUser';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { handleChoosePhoto, reportFailure, uploadPhoto } from './photo';

declare module '../../constants/routes' {
  interface ScreenParams {
    CameraPreview: { imageUri: string };
  }
}

/** Shows a new photo before the user uploads it as the profile picture. */
export function CameraPreview() {
  const { imageUri = '' } = useParams<'CameraPreview'>();
  const { nav } = useServices();
  const { data } = useUserData();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [isUploading, setIsUploading] = useState(false);

  async function upload() {
    const isSameUser = watchUser();
    setIsUploading(true);
    const outcome = await uploadPhoto(fetch, data?.userId, imageUri);
    setIsUploading(false);
    // Another user may have signed in during the upload.
    if (!isSameUser() || outcome === 'replaced') return;
    if (outcome !== 'done') reportFailure();
    // After a lost response the picture may have changed as well.
    void renewUser();
    if (outcome === 'failed') return;
    later(() => {
      nav.popUntil(2);
      nav.push('PostAuth', { screen: 'Account' });
    });
  }

  return (
    <LayoutWrapper title="Preview" withSafeView>
      <PageHeading title="Preview" />
      <Stack fill px={15} pt="s4">
        <CustomImage
          source={imageUri}
          alt="Your new photo"
          contentFit="cover"
          style={{ width: '100%', aspectRatio: 1, borderRadius: 16 }}
        />
      </Stack>
      <StickyFooter noBorder>
        <Stack row gap="s4">
          <CustomButton
            label="Retake"
            outline
            outlineColor="grey40"
            style={{ flex: 1 }}
            disabled={isUploading}
            onPress={() => {
              nav.pop();
              return handleChoosePhoto(nav);
            }}
          />
          <CustomButton label="Upload" style={{ flex: 1 }} loading={isUploading} onPress={upload} />
        </Stack>
      </StickyFooter>
    </LayoutWrapper>
  );
}
