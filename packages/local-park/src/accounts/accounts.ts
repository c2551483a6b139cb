import { randomUUID } from 'node:crypto';
import type { Me } from '@tavo/contract/schemas/me';
import type { Role, StaffTitle } from '@tavo/contract/schemas/auth';

export interface StaffCard {
  role: Exclude<Role, 'rider'>;
  title: StaffTitle;
  /** Null until the member has set one at the first sign-in. */
  password: string | null;
  /** Whom the member looks at the app as, if not as themselves. */
  viewedRole?: Role;
}

export type RiderCard = Omit<Me, 'phone'>;

/** A person who has signed in, or will: staff, a rider, or a newcomer who is neither yet. */
export interface Account {
  id: string;
  /** The 10 national digits. */
  phone: string;
  staff: StaffCard | null;
  rider: RiderCard | null;
  /** Whom the number belongs to in the park's own records; they may be older than the app. */
  crmName?: string;
  /** A fine after an inspection is unpaid. */
  owesFine?: boolean;
}

export function createAccounts() {
  const byPhone = new Map<string, Account>();

  return {
    /** The account of a number; a newcomer's is opened at the first sign-in. */
    open(phone: string, cards: Partial<Omit<Account, 'id' | 'phone'>> = {}): Account {
      const known = byPhone.get(phone);
      if (known) return Object.assign(known, cards);
      const account = { id: randomUUID(), phone, staff: null, rider: null, ...cards };
      byPhone.set(phone, account);
      return account;
    },
    byPhone: (phone: string) => byPhone.get(phone),
    byId: (id: string) => [...byPhone.values()].find((account) => account.id === id),
    all: () => [...byPhone.values()],
    remove: (account: Account) => byPhone.delete(account.phone),
  };
}

export type Accounts = ReturnType<typeof createAccounts>;
