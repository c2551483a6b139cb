/*
 * Loads a photo with the user's token and shows it from a data address held in state.
 * RelocationPhoto works out who is looking and keys Photo by viewer and path, so a change of
 * either drops the old picture and loads anew.
 */
import type { ImageProps } from 'expo-image';
import { useEffect, useState } from 'react';
import { privateRequest } from '@/core/http/private-request';
import { quietly } from '@/core/quietly';
import { session, useSession } from '@/core/session/session';
import { Picture } from '@/ui/display/picture';
import { createRelocationPhotoApi } from './relocation-photo-api';

export interface RelocationPhotoProps {
  path: string;
  style?: ImageProps['style'];
}

const api = createRelocationPhotoApi(privateRequest);

/** A photo that only the signed-in may see. Nothing while it loads, and nothing if it can't. */
export function RelocationPhoto({ path, style }: RelocationPhotoProps) {
  // A string compares by value, so session updates that leave the status, role and title alone
  // don't start the photo over.
  const viewer = useSession(({ status, role, staffTitle }) =>
    status === 'signedIn' ? `${role}/${staffTitle}` : null,
  );
  return viewer === null ? null : <Photo key={`${viewer}/${path}`} path={path} style={style} />;
}

function Photo({ path, style }: RelocationPhotoProps) {
  const [uri, setUri] = useState<string | null>(null);

  useEffect(() => {
    const loading = new AbortController();
    const load = () => session.authorized((token) => api.load(token, path, loading.signal));
    void quietly(load).then(setUri);
    // Ends a load whose result would have nowhere to go.
    return () => loading.abort();
  }, [path]);

  if (uri === null) return null;
  // Without "none", expo-image could keep the private photo in its own cache after the viewer is
  // gone.
  return <Picture source={{ uri }} cachePolicy="none" contentFit="cover" style={style} />;
}
