import { fetcher } from '../api/fetcher';
import { config } from '../config/config';
import { stores } from '../stores/stores';

class CounterApi {
  async get(): Promise<void> {
    const { counter } = stores;
    counter.setLoading(true);
    try {
      const response = await fetcher<{ value: number }>(`${config.apiUrl}/counter`);
      if (response?.data) counter.set(response.data.value);
    } finally {
      counter.setLoading(false);
    }
  }
}

export class Api {
  inited = false;
  counter = new CounterApi();

  async init(): Promise<void> {
    this.inited = true;
  }
}
