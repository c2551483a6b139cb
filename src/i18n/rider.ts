import { common, lists220, roles, tabs } from './sections/common';
import { errors } from './sections/errors';

export const riderTexts = {
  common,
  tabs,
  roles,
  lists220,
  errors,
};
