import { askPerson } from '../prompt/askPerson';

/** The system's own alert; done when its button was pressed. */
export async function showAlert(title: string, message: string, button = 'OK'): Promise<void> {
  await askPerson({ title, message, accept: button });
}
