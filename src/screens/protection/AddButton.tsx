import { RenderIcon } from '../../components/image/RenderIcon';
import { Press } from '../../components/ui/Press';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

interface AddButtonProps {
  /** The kind of data, by either of its names. */
  id: string;
  name: string;
  event: `(KA) ${string}`;
}

/** Opens the form by which one more thing is watched. */
export function AddButton({ id, name, event }: AddButtonProps) {
  const { nav } = useServices();
  return (
    <Press
      label={`Add ${name.trim()}`}
      size={44}
      center
      onPress={() => {
        clicked(event);
        nav.push('AddSecureAdditionalData', { id });
      }}
    >
      <RenderIcon url="icons/Add_cyiizn" size={30} />
    </Press>
  );
}
