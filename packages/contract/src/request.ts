/** The app's JSON client, as far as the API factories of this package use it. */
export type JsonRequest = <Answer>(
  path: string,
  options: {
    accessToken: string;
    method?: 'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE';
    body?: object;
  },
) => Promise<Answer>;
