/** Whose work the phone holds. */
export interface DeviceOwner {
  businessId: string | null
  userId: string | null
  /** The shop's name, for messages. */
  name?: string | null
  /** The person's name, for messages. */
  userName?: string | null
}

export interface UnsyncedCounts {
  bills: number
  other: number
}

export interface OwnShop {
  id: string
  role?: string | null
}

/** What the rules about a phone's owner do to the phone; each rule uses a part of it. */
export interface DevicePort {
  held: () => Promise<DeviceOwner | null>
  stamp: (owner: DeviceOwner) => Promise<unknown>
  unsynced: () => Promise<UnsyncedCounts>
  /** Removes the shop from the phone, unless something was saved since it was counted: then false. */
  wipeSent: () => Promise<boolean>
  /** A whole sync pass; true when it reached the server. */
  push: () => Promise<boolean>
  /** Removes the shop from the phone, unsent work too. */
  wipe: () => Promise<unknown>
  /** The businesses of whoever signs in. */
  myShops: () => Promise<readonly OwnShop[] | null>
  /** Tells the server that unsynced work is discarded. */
  record: () => Promise<unknown>
}

export const unsyncedTotal = ({ bills, other }: UnsyncedCounts): number => bills + other
