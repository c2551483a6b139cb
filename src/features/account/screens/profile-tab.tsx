export { SignOutScreen as ProfileTab } from '../shared/sign-out-screen';
