import { useState } from 'react'
import { getLang, tr } from '../../../../i18n/tr'
import { labelOf } from '../../../../trade/rules/triLabel'
import { useTradeView } from '../../../../trade/useTradeView'
import { LoadingRows } from '../../../../ui/compact/LoadingRows'
import { Chips } from '../../../../ui/doc/Chips'
import { Input } from '../../../../ui/doc/Input'
import { Section } from '../../../../ui/doc/Section'

const OTHER = '__other'

interface ReasonFieldProps {
  /** English for a reason of the trade: it prints on the note. */
  value: string
  onChange: (reason: string) => void
  disabled: boolean
}

export function ReasonField({ value, onChange, disabled }: ReasonFieldProps) {
  const { ready, profile } = useTradeView()
  const [hasOther, setOther] = useState(false)
  const known = profile.returnReasons.some(([english]) => english === value)
  const isOther = hasOther || (value !== '' && !known)
  return (
    <>
      <Section>{tr('Reason')}</Section>
      {ready ? (
        <Chips
          options={[
            ...profile.returnReasons.map(
              (reason) => [reason[0], labelOf(reason, getLang())] as const,
            ),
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
          placeholder={tr('Type the reason')}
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
