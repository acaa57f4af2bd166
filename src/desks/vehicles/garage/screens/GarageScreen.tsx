import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Chips } from '#/ui/doc/Chips'
import { DocFrame } from '#/ui/doc/DocFrame'
import { History } from './History'
import { ServiceDue } from './ServiceDue'

export type GarageTab = 'service' | 'history'

const TABS: readonly string[] = ['service', 'history'] satisfies GarageTab[]
const isTab = (tab: string | undefined): tab is GarageTab => tab !== undefined && TABS.includes(tab)

interface GarageScreenProps {
  tab?: string | undefined
  /** The vehicle whose history is shown at once. */
  regNo?: string | undefined
  onBack: () => void
  /** Given the bill's id on this phone. */
  onOpenInvoice: (id: string) => void
}

/** The garage's vehicles: which are due for a service, and all that was done to each. */
export function GarageScreen({ tab, regNo, onBack, onOpenInvoice }: GarageScreenProps) {
  const { online } = useConnection()
  const [shown, setShown] = useState<GarageTab>(isTab(tab) ? tab : regNo ? 'history' : 'service')
  return (
    <DocFrame
      title={tr('Garage')}
      sub={tr('Service due and vehicle history')}
      onBack={onBack}
      online={online}
    >
      <Chips<GarageTab>
        options={[
          ['service', tr('Service due')],
          ['history', tr('Vehicle history')],
        ]}
        value={shown}
        onChange={setShown}
      />
      {shown === 'service' ? (
        <ServiceDue onOpenInvoice={onOpenInvoice} />
      ) : (
        <History regNo={regNo} onOpenInvoice={onOpenInvoice} />
      )}
    </DocFrame>
  )
}
