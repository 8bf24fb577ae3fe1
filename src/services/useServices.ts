import { createContext, useContext } from 'react';
import { services } from './services';

const ServicesContext = createContext(services);

/** For components and hooks. Other code imports `services`. */
export const useServices = () => useContext(ServicesContext);
