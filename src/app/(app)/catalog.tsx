export { CatalogScreen as default } from '@/features/catalog/booking/catalog-screen';
