import { useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { sends } from '#/net/keep/paths'
import { useConnection } from '#/store/useConnection'
import { KeptNote } from '#/trade/parts/KeptNote'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Page } from '#/ui/page/Page'
import { askToLeave, useAskedBack } from '#/ui/page/useAskedBack'
import { PANELS } from './panels'

interface PharmacyScreenProps {
  onBack: () => void
  initialTab?: string | undefined
  /** A change that the server refused: its form opens with what was typed. */
  again?: Again | undefined
}

/** The registers that the law asks of a pharmacy, and what it does for its patients. */
export function PharmacyScreen({ onBack, initialTab, again }: PharmacyScreenProps) {
  const { online } = useConnection()
  const refused = again && PANELS.find(({ writes }) => writes?.some((it) => sends(it, again.write)))
  const [tab, setTab] = useState(refused?.key ?? initialTab ?? 'register')
  const [isTyped, setTyped] = useState(false)
  const back = useAskedBack(isTyped, onBack)
  const open = (key: string) => {
    setTyped(false)
    setTab(key)
  }
  const panel = PANELS.find(({ key }) => key === tab) ?? PANELS.find(({ key }) => key === 'expiry')
  return (
    <Page
      title={tr('Pharmacy')}
      sub={tr('Schedule register, refills, expiry returns, doctors')}
      onBack={back}
      online={online}
    >
      <ChipStrip
        label={tr('Pharmacy')}
        items={PANELS.map(({ key, label }) => ({ key, label: tr(label) }))}
        value={tab}
        onChange={(key) => (isTyped && key !== tab ? askToLeave(() => open(key)) : open(key))}
      />
      <KeptNote what={tr('Pharmacy')} online />
      {panel && (
        <panel.Body key={tab} again={panel === refused ? again : undefined} onTyped={setTyped} />
      )}
    </Page>
  )
}
