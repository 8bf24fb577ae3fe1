import { graphql } from './graphql';

export const getHalloweenCampaignStats = graphql(`
  query getHalloweenCampaignStats {
    getHalloweenCampaignStats
  }
`);

export const scratchCard = graphql(`
  mutation scratchHalloweenCard {
    scratchHalloweenCard
  }
`);
