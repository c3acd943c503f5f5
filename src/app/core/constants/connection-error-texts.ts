export interface ConnectionErrorText {
  image: { src: string };
  heading: string;
  description: string;
}

const image = { src: 'assets/images/no-result-found.svg' };
const UNEXPECTED = {
  image,
  heading: 'Unexpected Error Occurred',
  description: "Something's not right. Please try again later",
};

const NO_CONNECTION = {
  image,
  heading: 'Connection Error',
  description: "Something's not right. Please try checking both wifi/4G or try again later",
};

/** The texts for a failed start, by status. 412 and 428 come from `RootComponent`, not from the server. */
const START_UP: Record<number, ConnectionErrorText | undefined> = {
  0: NO_CONNECTION,
  412: {
    image,
    heading: UNEXPECTED.heading,
    description: 'App could not be initialised properly. Please try again later',
  },
  428: {
    image,
    heading: UNEXPECTED.heading,
    description: 'App failed to initialise properly. Please try again later',
  },
};

export function connectionErrorTextFor(status: number | undefined): ConnectionErrorText {
  return (status !== undefined && START_UP[status]) || UNEXPECTED;
}

/** Returns the text for content that did not load. Status 0 means that there was no connection. */
export function refreshErrorTextFor(status?: number | null): ConnectionErrorText {
  return status === 0 ? NO_CONNECTION : { ...UNEXPECTED, heading: 'Unexpected error occurred' };
}
