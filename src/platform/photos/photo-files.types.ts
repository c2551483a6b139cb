export interface PhotoFiles {
  size(uri: string): Promise<number>;
  read(uri: string): Promise<Uint8Array<ArrayBuffer>>;
  remove(uri: string): Promise<void>;
  /**
   * Hands a JPEG over to the user: into a folder of their choice, or as a download. Writes nothing
   * when they cancel, or when it is no longer wanted once they have chosen.
   */
  save(name: string, bytes: Uint8Array<ArrayBuffer>, isWanted: () => boolean): Promise<void>;
}
