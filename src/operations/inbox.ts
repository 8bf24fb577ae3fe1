import { graphql } from './graphql';

export const userNotificationsQuery = graphql(`
  query userNotifications($input: UserNotificationInput) {
    userNotifications(input: $input)
  }
`);

export const markNotificationsRead = graphql(`
  mutation markNotificationsRead {
    markNotificationsRead
  }
`);
