export { SignOutScreen as MoreScreen } from '@/features/account/profile/sign-out-page';
