import { RenderIcon } from '../../components/image/RenderIcon';
import { Press } from '../../components/ui/Press';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

interface AddButtonProps {
  /** A name of the kind of data that `kindOf` knows. */
  id: string;
  name: string;
  event: `(KA) ${string}`;
}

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
