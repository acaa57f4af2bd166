import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Link } from '#/ui/Link'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import type { PosAction } from '../rules/roleCan'
import { shopOfTill } from './atTheTill'
import { PinGate } from './PinGate'
import { useCounterStaff } from './useCounterStaff'

interface ManagerLeaveProps {
  action: PosAction
  /** The manager does not see what lies below. */
  about: string
  onAllowed: () => void
}

/** On a screen over the till: a manager's PIN lets through what the person there may not do alone. */
export function ManagerLeave(leave: ManagerLeaveProps) {
  const [isAsking, setAsking] = useState(false)
  const shop = shopOfTill()
  if (!shop) return null
  const close = () => setAsking(false)
  return (
    <>
      <Link label={tr('Ask a manager')} onPress={() => setAsking(true)} />
      {isAsking && (
        <FullScreen atOnce onClose={close}>
          <Gate {...leave} shop={shop} onClose={close} />
        </FullScreen>
      )}
    </>
  )
}

function Gate({
  shop,
  onClose,
  ...leave
}: ManagerLeaveProps & { shop: string; onClose: () => void }) {
  const { online } = useConnection()
  const { staff } = useCounterStaff(shop, online)
  return (
    <PinGate
      shop={shop}
      staff={staff ?? []}
      approve={leave.action}
      online={online}
      title={tr('A manager’s PIN is needed for this')}
      about={leave.about}
      onDone={() => {
        onClose()
        leave.onAllowed()
      }}
      onCancel={onClose}
    />
  )
}
