import { quietly } from '@/core/quietly';
import { openLink } from '@/platform/links/links';

/** Where nothing opens the address, nothing happens: the address itself is on screen. */
export const openMapLink = (url: string) => void quietly(() => openLink(url));
