export { LoadingScreen as default } from '@/ui/kit';
