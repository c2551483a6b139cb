export { ClientsScreen as default } from '@/features/staff/clients/clients-screen';
