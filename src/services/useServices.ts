import { createContext, useContext } from 'react';
import { services } from './services';

const ServicesContext = createContext(services);

/** For components and their hooks. What isn't one takes `services` itself. */
export const useServices = () => useContext(ServicesContext);
