import { common } from './sections/common';
import { errors } from './sections/errors';
import { auth } from './sections/sign-in';
import { update225 } from './sections/update';

/** The part of `ru` for the code of the first screen, which then waits for no other text. */
export const ru = { common, errors, auth, update225 };
