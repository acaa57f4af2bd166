import { useState } from 'react'
import { getLang, tr } from '#/i18n/tr'
import type { TradeProfile } from '#/trade/rules/tradeProfile'
import { labelOf, type TriLabel } from '#/trade/rules/triLabel'
import { useTradeView } from '#/trade/useTradeView'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'

const OTHER = '__other'

interface ReasonFieldProps {
  /** English for a reason of the trade: it prints on the note. */
  value: string
  onChange: (reason: string) => void
  disabled: boolean
  /** The reasons of the trade to choose from; why customers bring things back, unless told otherwise. */
  reasonsOf?: (profile: TradeProfile) => readonly TriLabel[]
  /** What the field for a reason of one's own asks for. */
  asks?: string
  /** Another heading than "Reason". */
  title?: string
}

export function ReasonField({
  value,
  onChange,
  disabled,
  reasonsOf = ({ returnReasons }) => returnReasons,
  asks = tr('Type the reason'),
  title = tr('Reason'),
}: ReasonFieldProps) {
  const { ready, profile } = useTradeView()
  const [hasOther, setOther] = useState(false)
  const reasons = reasonsOf(profile)
  const known = reasons.some(([english]) => english === value)
  const isOther = hasOther || reasons.length === 0 || (value !== '' && !known)
  return (
    <>
      <Section>{title}</Section>
      {ready ? (
        <Chips
          options={[
            ...reasons.map((reason) => [reason[0], labelOf(reason, getLang())] as const),
            [OTHER, tr('Other — type your own')],
          ]}
          value={isOther ? OTHER : value}
          onChange={(next) => {
            if (disabled) return
            setOther(next === OTHER)
            onChange(next === OTHER ? '' : next)
          }}
        />
      ) : (
        <LoadingRows rows={1} />
      )}
      {ready && isOther && (
        <Input
          placeholder={asks}
          value={value}
          maxLength={120}
          editable={!disabled}
          onChangeText={(text) => {
            // A reason that is typed letter by letter may be one of the chips for a moment.
            setOther(true)
            onChange(text)
          }}
        />
      )}
    </>
  )
}
