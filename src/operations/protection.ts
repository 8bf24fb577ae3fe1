import { graphql } from './graphql';

export const idProtectionQuery = graphql(`
  query {
    getIDPSummary
  }
`);

export const updateIdProtection = graphql(`
  mutation updateIDPSummary($input: UpdateIDPSummaryInput) {
    updateIDPSummary(input: $input)
  }
`);

export const removeIDPMonitoredData = graphql(`
  mutation removeIDPMonitoring($input: RemoveIDPMonitoringInput) {
    removeIDPMonitoring(input: $input) { success }
  }
`);

export const getIDPAlerts = graphql(`
  query {
    getIDPAlerts
  }
`);

export const getIDPInsuranceInfo = graphql(`
  query {
    getIDPInsuranceInfo
  }
`);

export const updateAlertSeenStatus = graphql(`
  mutation markAlertSeen($input: MarkAlertSeenInput) {
    markAlertSeen(input: $input) { success }
  }
`);

/** @public */
export const idProtectionMutation = graphql(`
  mutation modifyIDPparameters($input: ArrayIDPparams) {
    modifyIDPparameters(input: $input)
  }
`);
