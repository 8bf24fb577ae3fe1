/** For responses of which the app only reads whether the request succeeded. */
export interface Success {
  success?: boolean;
  message?: string;
}

/** `message` explains why a tag couldn't be saved. */
export interface SavedTag {
  success?: boolean;
  message?: string;
  varnHandle?: string;
}

export interface UploadAddress {
  /** The URL for uploading the file. */
  signedRequest?: string;
  url?: string;
}
