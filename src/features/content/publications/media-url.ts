/** The full address of a photo whose path the server gave. */
export function mediaUrlOf(apiUrl: string, path: string): string {
  return apiUrl.replace(/\/+$/, '') + path;
}
