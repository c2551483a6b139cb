/*
 * Builds the seats through which accounts take part in the park chat and the team rooms. A seat
 * joins a shared log to one account's side, path and ways of telling others, and `post` calls
 * `tellOfChange` before `announce`. Seats are cheap and made on demand: only the log behind them
 * lasts, so two seats on one chat see the same messages. The side sets how reading is shared: all
 * staff are one side in a rider's thread, but each member is a side of their own in a team room.
 */
import { CHAT_PATHS } from '@tavo/contract/chat';
import { TEAM_CHAT_PATHS } from '@tavo/contract/team-chat';
import { PARK_CHAT_REPLY, staffMessageSummary } from '@tavo/domain/staff-names';
import { riderMessagePush, STAFF_PUSH_HIDDEN_TEXT } from '@tavo/domain/staff-push';
import { supportPreview } from '@tavo/domain/support-hours';
import { canUseRoom, teamMembers } from '@tavo/domain/team-rooms';
import type { Park } from '../../park';
import type { Account, Rider, Staff } from '../../records/accounts';
import { toRider, toStaff } from '../../telling/events';
import { pushTo } from '../../telling/pushes';
import { addFeedItem, readFeedItems } from '../../telling/staff-feed';
import { logOf, type Message, pushedChat, type Seat } from './message-log';

export const threadKey = (riderId: string) => `park:${riderId}`;

/** What staff may read of a rider's message on a locked screen. */
export function pushOfRider(kind: 'chat' | 'support', { rider }: Account, { text }: Message) {
  // The rider's consent version goes into the decision on what may be shown, with null for an
  // account that has no rider record.
  const { title, showText } = riderMessagePush(
    kind,
    rider?.name ?? '',
    rider?.consents.pdn.version ?? null,
  );
  return { title, text: showText ? supportPreview(text) : STAFF_PUSH_HIDDEN_TEXT };
}

function threadOf(park: Park, { id }: Rider) {
  // The part both ends of a thread share. The same log key gives rider and staff the same array,
  // and each change is sent to both ends, so the writer's other screens update too.
  return {
    log: logOf(park, threadKey(id)),
    tellOfChange() {
      park.events.send(toRider(id), 'chat.updated', { id });
      park.events.send(toStaff, 'chat.updated', { id });
    },
  };
}

export function riderSeat(park: Park, rider: Rider): Seat {
  return {
    ...threadOf(park, rider),
    account: rider,
    side: 'rider',
    base: CHAT_PATHS.mine,
    // The other end's seat is built in here, not while this one is made: `riderSeat` and
    // `staffSeat` call each other, and doing it earlier would never end.
    announce(message) {
      const { id } = rider;
      addFeedItem(park, {
        kind: 'chat_message',
        title: `Сообщение: ${rider.rider.name}`,
        text: supportPreview(message.text),
        ref: { kind: 'rider', id },
        riderId: id,
      });
      for (const member of park.accounts.staffWho('chatWithRiders')) {
        // The push is tied to the reader's seat, not the writer's. The writer's side is in
        // `openedBy` from the start, so with that seat the message would count as read at once.
        const chat = pushedChat(staffSeat(park, member, rider), message);
        const push = pushOfRider('chat', rider, message);
        pushTo(park, [member], { ...push, route: 'staff-chat', id, chat });
      }
    },
  };
}

export function staffSeat(park: Park, member: Staff, rider: Rider): Seat {
  return {
    ...threadOf(park, rider),
    account: member,
    side: 'staff',
    base: CHAT_PATHS.thread(rider.id),
    announce(message) {
      pushTo(park, [rider], {
        route: 'chat',
        title: PARK_CHAT_REPLY[member.staff.title],
        text: supportPreview(message.text),
        chat: pushedChat(riderSeat(park, rider), message),
      });
    },
    // Clears the feed for this member alone, although the unread count is cleared for all staff.
    // `markRead` calls it even when nothing was unread, so a member who comes second still gets
    // their feed cleared.
    onRead: () =>
      readFeedItems(
        park,
        member.id,
        ({ kind, riderId }) => kind === 'chat_message' && riderId === rider.id,
      ),
  };
}

/** In the order of their rooms. */
export function teamOf({ accounts }: Park): Staff[] {
  const list = accounts.staffWho('teamChat').map(({ phone, staff }) => ({ phone, ...staff }));
  // `teamMembers` works on plain records, so its result is turned back into accounts by phone,
  // keeping its order.
  return teamMembers(list).map(({ phone }) => accounts.staff(phone));
}

export function membersOf(park: Park, room: string): Staff[] {
  const team = teamOf(park);
  // `canUseRoom` gets the phones of the whole current team, so the answer depends on who is in the
  // team now, not only on the room's name.
  const phones = new Set(team.map(({ phone }) => phone));
  return team.filter(({ phone }) => canUseRoom(room, phone, phones));
}

export function roomSeat(park: Park, member: Staff, room: string): Seat {
  return {
    log: logOf(park, `team:${room}`),
    account: member,
    side: member.id,
    base: TEAM_CHAT_PATHS.room(room),
    tellOfChange() {
      // Members are looked up at the time of the event, so a seat made earlier still tells the
      // current ones.
      const ids = membersOf(park, room).map(({ id }) => id);
      park.events.send((to) => toStaff(to) && ids.includes(to.accountId), 'staffchat.updated');
    },
    announce(message) {
      for (const other of membersOf(park, room).filter(({ id }) => id !== member.id)) {
        pushTo(park, [other], {
          route: 'staff-team',
          id: room,
          title: staffMessageSummary(member.staff.title),
          text: supportPreview(message.text),
          chat: pushedChat(roomSeat(park, other, room), message),
        });
      }
    },
  };
}
