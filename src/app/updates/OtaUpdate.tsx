import { useState, useSyncExternalStore } from 'react'
import { restartIntoUpdate } from '#/platform/codeUpdates'
import { openDownload } from './download'
import { popupVisible, updateOffer } from './updateOffer'
import { UpdateDialog } from './UpdateDialog'
import { useCodeUpdates } from './useCodeUpdates'

/** Offers a newer version on any screen, once a start. */
export function OtaUpdate() {
  useCodeUpdates()
  const offer = useSyncExternalStore(updateOffer.subscribe, updateOffer.get)
  const [restarting, setRestarting] = useState(false)

  async function download(url: string) {
    try {
      await openDownload(url)
    } catch {
      // Nothing on the phone opens web pages; the store or the maker will tell the user.
    }
    updateOffer.later()
  }

  async function restart() {
    setRestarting(true)
    try {
      await restartIntoUpdate()
    } catch {
      setRestarting(false)
    }
  }

  if (!popupVisible(offer)) return null
  return (
    <UpdateDialog
      note={offer.note}
      restarting={restarting}
      onLater={updateOffer.later}
      onUpdate={() => void (!offer.ota && offer.apkUrl ? download(offer.apkUrl) : restart())}
    />
  )
}
