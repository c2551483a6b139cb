import { randomUUID } from 'node:crypto';
import type { Me } from '@tavo/contract/schemas/me';
import type { Role, StaffTitle } from '@tavo/contract/schemas/auth';
import { type AdminAction, can } from '@tavo/domain/roles';

export interface StaffCard {
  name: string;
  role: Exclude<Role, 'rider'>;
  title: StaffTitle;
  /** Null until the member has set one at the first sign-in. */
  password: string | null;
  /** Whom the member looks at the app as, if not as themselves. */
  viewedRole?: Role;
  /** The owner's switch for a technician. This park keeps it, but holds no push back. */
  quietHours?: boolean;
}

/** What the park stores of a rider; `profileOf` adds what the CRM says of his rents. */
export type RiderCard = Pick<
  Me,
  'clientSince' | 'name' | 'email' | 'riderCode' | 'verified' | 'consents' | 'googlePush'
>;

/** A person who has signed in, or will: staff, a rider, or a newcomer who is neither yet. */
export interface Account {
  id: string;
  /** The 10 national digits. */
  phone: string;
  staff: StaffCard | null;
  rider: RiderCard | null;
  /** Staff withdrew the confirmation, so issuing a bike doesn't give it back. */
  unverifiedByHand?: boolean;
  /** Set by tests, for profiles that this park's records never yield. */
  profileOverrides?: Partial<Me>;
}

export type Rider = Account & { rider: RiderCard };
export type Staff = Account & { staff: StaffCard };

export const isRider = (account?: Account): account is Rider => Boolean(account?.rider);
export const isStaff = (account?: Account): account is Staff => Boolean(account?.staff);

export function createAccounts() {
  const byPhone = new Map<string, Account>();
  const all = () => [...byPhone.values()];

  function expected<Kind extends Account>(
    phone: string,
    kind: string,
    is: (account?: Account) => account is Kind,
  ): Kind {
    const account = byPhone.get(phone);
    if (!is(account)) throw new Error(`no ${kind} with the number ${phone}`);
    return account;
  }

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
    byId: (id: string | null) => all().find((account) => account.id === id),
    all,
    /** Without the staff, who may have a rider's card to look at the app with. */
    riders: () =>
      all()
        .filter(isRider)
        .filter(({ staff }) => !staff),
    /** By their own role, whomever they look at the app as. */
    staffWho: (action: AdminAction) =>
      all()
        .filter(isStaff)
        .filter(({ staff }) => can(staff.role, action)),
    /** These three are for seeds and test controls, where a missing account is a slip. */
    known: (phone: string) => expected(phone, 'account', (one) => one !== undefined),
    rider: (phone: string) => expected(phone, 'rider', isRider),
    staff: (phone: string) => expected(phone, 'staff member', isStaff),
    remove: (account: Account) => byPhone.delete(account.phone),
  };
}

export type Accounts = ReturnType<typeof createAccounts>;
