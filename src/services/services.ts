import { Api } from './Api';
import { Nav } from './Nav';
import { OnStart } from './OnStart';
import { Translate } from './Translate';

export const services = {
  t: new Translate(),
  nav: new Nav(),
  onStart: new OnStart(),
  api: new Api(),
};

export async function initServices(): Promise<void> {
  for (const service of Object.values(services)) await service.init();
}
