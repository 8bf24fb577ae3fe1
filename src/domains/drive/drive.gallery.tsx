import { CustomButton } from '../../components/button/CustomButton';
import { Specimen } from '../../components/gallery/Specimen';
import { useLeaveProgram } from './useLeaveProgram';

export default function DriveGallery() {
  const { askToLeave, leaveSheet } = useLeaveProgram('Gallery');
  return (
    <Specimen name="LeaveProgramBottomSheet">
      <CustomButton label="Leave program" onPress={askToLeave} />
      {leaveSheet}
    </Specimen>
  );
}
