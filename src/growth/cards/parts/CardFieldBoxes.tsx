/*
 * Shows the input boxes and switches that decide what is printed on a card or an offer. It keeps
 * no state of its own: values are read from the card object it is given, and edits go back through
 * that object's type and show functions, which lets the owner of the object redraw. An offer gets
 * one text box and no UPI switch, while a card gets the full set.
 */
import type { TextInputProps } from 'react-native'
import { View } from 'react-native'
import { tr, trc } from '#/i18n/tr'
import { FormLabel } from '#/ui/form/FormLabel'
import { Input } from '#/ui/doc/Input'
import { ToggleRow } from '#/ui/page/ToggleRow'
import type { CodeAnswer } from './askCode'
import type { CardField, useShopCard } from './useShopCard'

/**
 * Taken from the hook's own return type, so a change to what useShopCard returns shows up here as
 * a type error.
 */
type ShopCard = ReturnType<typeof useShopCard>

interface CardFieldBoxesProps {
  shop: string
  isOffer: boolean
  card: ShopCard
}

/** What stands on the card, and which codes. */
export function CardFieldBoxes({ shop, isOffer, card }: CardFieldBoxesProps) {
  const { loading, facts, shown, show } = card
  // The order of the props matters. The extras come after autoCapitalize and maxLength and may
  // replace them, but before value and onChangeText, so they can't cut a box off from the card. It
  // is called as a plain function, with the field as the key.
  const box = (field: CardField, label: string, more: TextInputProps = {}) => (
    <Box
      key={field}
      label={label}
      autoCapitalize="none"
      maxLength={field === 'address' ? 160 : 80}
      {...more}
      value={card.textOf(field)}
      onChangeText={(text) => card.type(field, text)}
    />
  )
  // Until the facts arrive the answer is undefined, and the row is off, disabled and gives no
  // reason. An answer without a code is also off and disabled, but shows its why. Once there is a
  // code, shown[kind] decides. So shown.upi may be true while the switch stands at off, because
  // there is no code to print.
  const codeRow = (kind: 'whatsapp' | 'upi', label: string, answer: CodeAnswer | undefined) => (
    <ToggleRow
      label={label}
      sub={answer && !answer.code ? answer.why : undefined}
      value={shown[kind] && Boolean(answer?.code)}
      disabled={!answer?.code}
      onChange={(isOn) => show(kind, isOn)}
    />
  )
  // The business name comes from the shop prop and can't be edited here. The logo row waits for
  // loading to end before it says that none is saved, otherwise that line would flash up on each
  // opening.
  return (
    <>
      {isOffer ? (
        box('tagline', tr('Your offer'), { placeholder: tr('Diwali sale - 10% off till Sunday') })
      ) : (
        <>
          <Box label={tr('Business name')} value={shop} editable={false} />
          {box('owner', trc('card', 'Owner'))}
          {box('tagline', tr('Tagline'), { placeholder: tr('Wholesale · Retail') })}
          {box('phone', tr('Phone'), { placeholder: '+91 …', inputMode: 'tel' })}
          {box('email', tr('E-mail'), { inputMode: 'email' })}
          {box('website', tr('Website'), { inputMode: 'url' })}
          {box('address', tr('Address'))}
          {box('gstin', tr('GSTIN'))}
        </>
      )}
      <ToggleRow
        label={tr('Logo')}
        sub={!loading && !facts?.logo ? tr('none saved yet') : undefined}
        value={shown.logo && Boolean(facts?.logo)}
        disabled={!facts?.logo}
        onChange={(isOn) => show('logo', isOn)}
      />
      {codeRow('whatsapp', tr('WhatsApp QR'), facts?.whatsapp)}
      {!isOffer && codeRow('upi', tr('UPI QR'), facts?.upi)}
    </>
  )
}

/**
 * Kept at module level on purpose: a component defined inside CardFieldBoxes would be a new type
 * at each render, and its input would be remounted and lose focus while typing. The label serves
 * both as visible text and as the input's accessible name.
 */
function Box({ label, ...input }: TextInputProps & { label: string }) {
  return (
    <View>
      <FormLabel>{label}</FormLabel>
      <Input name="" aria-label={label} {...input} />
    </View>
  )
}
