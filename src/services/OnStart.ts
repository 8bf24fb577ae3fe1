import { stores } from '../stores/stores';

export class OnStart {
  inited = false;

  async init(): Promise<void> {
    if (!this.inited) stores.ui.incAppLaunces();
    this.inited = true;
  }
}
