export { SignOutScreen as MoreScreen } from '@/features/account/shared/sign-out-screen';
