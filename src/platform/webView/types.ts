export interface WebPageProps {
  url: string;
  /** What the page is, for those who don't see it. */
  label: string;
  /** Hears of each address that has loaded, the first one too. */
  onLoaded: (address: string) => void;
}
