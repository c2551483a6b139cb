export { Placeholder as CatalogScreen } from '@/ui/placeholder';
