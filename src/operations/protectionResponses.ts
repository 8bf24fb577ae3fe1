/** The monitored data by type. A type without data is null. */
export type MonitoredData = Record<string, ({ id: string } & Record<string, unknown>)[] | null>;

export interface ProtectionSummary {
  infoMonitored?: MonitoredData;
}

export interface ProtectionAlert {
  _id: string;
  seen?: boolean;
  alertSubType?: string;
  alertDetails?: { class?: string; createdAt?: string; properties?: Record<string, unknown> };
}

export interface ProtectionInsurance {
  header?: string;
  para1?: string;
  para2?: string;
  contactNumber?: string;
}
