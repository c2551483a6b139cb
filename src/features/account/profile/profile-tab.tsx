export { SignOutScreen as ProfileTab } from './sign-out-page';
