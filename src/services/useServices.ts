import { createContext, useContext } from 'react';
import { services } from './services';

const ServicesContext = createContext(services);

export const useServices = () => useContext(ServicesContext);
