export interface UpdateOffer {
  /** Newer code is fetched and waits for a restart. */
  ota: boolean
  /** Where a newer release can be fetched. */
  apkUrl: string | null
  /** What that release brings, in a sentence. */
  note: string | null
  /** The user has put it off until the next start. */
  later: boolean
  /** Somebody is making a bill: no moment to ask. */
  billing: boolean
}

let offer: UpdateOffer = { ota: false, apkUrl: null, note: null, later: false, billing: false }
const listeners = new Set<() => void>()

function change(changes: Partial<UpdateOffer>): void {
  offer = { ...offer, ...changes }
  for (const listener of listeners) listener()
}

export const updateOffer = {
  subscribe: (listener: () => void): (() => void) => {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  get: (): UpdateOffer => offer,
  setOta: (ota: boolean): void => change({ ota }),
  setApk: (apkUrl: string | null, note: string | null): void => change({ apkUrl, note }),
  setBilling: (billing: boolean): void => change({ billing }),
  later: (): void => change({ later: true }),
}

export const popupVisible = ({ ota, apkUrl, later, billing }: UpdateOffer): boolean =>
  (ota || Boolean(apkUrl)) && !later && !billing
