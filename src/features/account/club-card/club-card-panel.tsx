import { useAuthContext, useSession } from '@/core/session/session';
import { ClubCardManagement } from './components/club-card-management';
import { PersonalClubCard } from './components/personal-club-card';

export interface ClubCardPanelProps {
  riderCode: string;
  /** The settings of the public card, in place of the QR code to show. */
  management?: boolean;
}

export function ClubCardPanel({ riderCode, management = false }: ClubCardPanelProps) {
  const context = useAuthContext();
  const role = useSession((state) => state.role);
  if (context === null || role !== 'rider') return null;
  const key = `${context}:${riderCode}`;
  return management ? (
    <ClubCardManagement key={key} />
  ) : (
    <PersonalClubCard key={key} riderCode={riderCode} />
  );
}
