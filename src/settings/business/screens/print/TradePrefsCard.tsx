/*
 * Shows the switches of the shop's trade in three groups, for bill fields, team limits and payment
 * modes, and then its suggested terms. The trade profile names the preferences, and the prefix of
 * a key decides its group. The switches and the making-charge cap share one `useInstantSave`, so a
 * running save holds them all off and a problem in any shows in the one note at the foot. The
 * terms save by themselves, outside that lock.
 */
import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { serialPrefWords } from '#/sell/bill/rules/itemWords'
import { PREFS } from '#/trade/data/prefs'
import { labelOf } from '#/trade/rules/triLabel'
import type { PrefKey } from '#/trade/rules/tradeProfile'
import { changeTradePrefs } from '#/trade/tradePrefs'
import { useTradeView } from '#/trade/useTradeView'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { runsBusiness } from '#/settings/business/rules/roles'
import { useBusiness } from '#/settings/business/useBusiness'
import { MakingCap } from './MakingCap'
import { TermsRows } from './TermsRows'
import { useInstantSave } from './useInstantSave'

/**
 * Keeps only keys that `PREFS` itself defines, so the lookups of label and description in `row`
 * find an entry. Inherited names such as 'toString' do not pass.
 */
const isPref = (key: string): key is PrefKey => Object.hasOwn(PREFS, key)

/** The extra boxes, limits, payment modes and wordings of the shop's trade. */
export function TradePrefsCard({ online }: { online: boolean }) {
  const { ready, trade, profile, prefOn } = useTradeView()
  const lang = useLang()
  // Members who may not edit still see how the shop is set, with the switches disabled.
  const canEdit = runsBusiness(useBusiness())
  const saving = useInstantSave()
  const { busy, problem, save } = saving
  if (!ready) return <LoadingRows rows={2} />

  // `busy` belongs here so that a second press cannot start while the first is still being saved.
  const isOff = !online || !canEdit || busy
  const keys = Object.keys(profile.prefs).filter(isPref)
  const limits = keys.filter((key) => key.startsWith('staff.'))
  const modes = keys.filter((key) => key.startsWith('pay.'))
  // Takes whatever has neither prefix: 'item.serial' lands here, and so would a key with a new
  // prefix.
  const fields = keys.filter((key) => !limits.includes(key) && !modes.includes(key))
  const ownerOnly = tr('Only the owner or an admin can change these.')

  const row = (key: PrefKey, at: number) => {
    // For the serial number the trade may have words of its own. For other keys the left side is
    // false, and the general words of `PREFS` are used.
    const { label, about } = (key === 'item.serial' && serialPrefWords(trade, lang)) || {
      label: labelOf(PREFS[key].label, lang),
      about: labelOf(PREFS[key].about, lang),
    }
    return (
      <ToggleRow
        key={key}
        first={at === 0}
        label={label}
        sub={about}
        value={prefOn(key)}
        disabled={isOff}
        onChange={(isOn) => save(() => changeTradePrefs({ [key]: isOn }))}
      />
    )
  }
  return (
    <>
      <Group
        title={tr('Fields on your bills')}
        about={
          canEdit
            ? tr(
                'Switch on the extra boxes your kind of shop uses. A box that already has something in it is never hidden.',
              )
            : ownerOnly
        }
        guide="printSettings.fields"
        rows={fields.map(row)}
      />
      <Group
        title={tr('Team limits')}
        about={
          canEdit
            ? tr(
                'What a salesman or cashier may change on a bill. The owner, an admin and an accountant are never limited.',
              )
            : ownerOnly
        }
        rows={limits.map(row)}
      >
        <MakingCap isOff={isOff} saving={saving} />
      </Group>
      <Group
        title={tr('Payment modes')}
        about={tr('Cash and UPI are always offered. Switch off what you never take.')}
        guide="printSettings.payModes"
        rows={modes.map(row)}
      />
      <TermsRows terms={profile.terms} />
      {!online && (
        <Note>
          {tr('This is a setting for your whole shop, so changing it needs a connection.')}
        </Note>
      )}
      {problem ? <Note tone="warning">{problem}</Note> : null}
    </>
  )
}

interface GroupProps {
  title: string
  about: string
  guide?: string
  rows: readonly ReactNode[]
  children?: ReactNode
}

/**
 * Without rows the whole group goes, children included, so the making-charge cap shows only where
 * the trade has a team limit.
 */
const Group = ({ title, about, guide, rows, children }: GroupProps) =>
  rows.length > 0 && (
    <>
      <Section>{title}</Section>
      <Card guide={guide}>
        <Body dim>{about}</Body>
        {rows}
        {children}
      </Card>
    </>
  )
