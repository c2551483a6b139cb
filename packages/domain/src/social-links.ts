/*
 * Turns what someone typed as a social link into a full address on a known host of the chosen
 * network, or null. The text is trimmed, measured, given a scheme if it has none, parsed, then
 * checked for host and page.
 */
import { parsePlainHttps } from './web-links';

/**
 * Hosts are compared whole, so a subdomain that isn't listed is refused.
 */
const HOSTS = {
  instagram: ['instagram.com', 'www.instagram.com'],
  telegram: ['t.me', 'telegram.me'],
  vk: ['vk.com', 'www.vk.com', 'm.vk.com', 'vk.ru'],
  max: ['max.ru', 'www.max.ru'],
  tiktok: ['tiktok.com', 'www.tiktok.com', 'm.tiktok.com'],
} as const satisfies Record<string, readonly string[]>;

export type SocialKind = keyof typeof HOSTS;

export const SOCIAL_KINDS = ['instagram', 'telegram', 'vk'] as const satisfies SocialKind[];
export const SOCIAL_KINDS_EXTRA = ['max', 'tiktok'] as const satisfies SocialKind[];
export const SOCIAL_KINDS_ALL: readonly SocialKind[] = [...SOCIAL_KINDS, ...SOCIAL_KINDS_EXTRA];

export const EMPTY_SOCIAL: Readonly<Record<SocialKind, null>> = {
  instagram: null,
  telegram: null,
  vk: null,
  max: null,
  tiktok: null,
};

export const SOCIAL_LINK_MAX = 200;

/** The full https link of a page on that network, or null for anything else. */
export function normalizeSocialUrl(kind: SocialKind, text: string): string | null {
  const link = text.trim();
  if (link === '' || link.length > SOCIAL_LINK_MAX) return null;
  const url = parsePlainHttps(/^https?:\/\//i.test(link) ? link : `https://${link}`);
  if (!url || !HOSTS[kind].some((host) => host === url.hostname)) return null;
  // A path of slashes alone is the network's front page, so "vk.com/" gives null.
  const hasPage = url.pathname.replaceAll('/', '') !== '';
  return hasPage ? url.href : null;
}
