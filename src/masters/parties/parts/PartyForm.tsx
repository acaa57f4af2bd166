/*
 * Draws the fields of a party and the button that saves them, for customers and suppliers, new or
 * known. All values and rules live in usePartyForm: the boxes read its draft, send each change
 * back through change(), and show its faults, while problem blocks the button. The short form has
 * the name, the phone and at times the GSTIN; with showExtras the type and the folded sections
 * join in. The sections get the whole form object, so they work on the same draft.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { phoneContactsAvailable } from '#/platform/contacts'
import { Words } from '#/ui/Words'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/doc/Btn'
import { Chip } from '#/ui/doc/Chip'
import { Input } from '#/ui/doc/Input'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Fold } from '#/masters/items/form/sections/Fold'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import type { PartyFormProps } from '../form/PartyFormProps'
import { PartyExtraFields } from '../form/parts/PartyExtraFields'
import { PartyTradeBlock } from '../form/parts/PartyTradeBlock'
import { AddressSection } from '../form/sections/AddressSection'
import { CreditSection } from '../form/sections/CreditSection'
import { Fault } from '../form/sections/Fault'
import { GstinSection } from '../form/sections/GstinSection'
import { TypeSection } from '../form/sections/TypeSection'
import { type PartyFormState, usePartyForm } from '../form/usePartyForm'

/**
 * Adds or changes a party on the phone, with or without a connection. A new one needs only its name; what
 * few of them have is folded until somebody wants it.
 */
export function PartyForm(props: PartyFormProps) {
  const { focus } = props
  const form = usePartyForm(props)
  const { draft, change, editing, faults, showExtras, asksGstin, problem, isSaving } = form
  const words = tradeWordsOf(useTrade())
  // Changes the words of the name box and the button. It follows the draft, so they switch as soon
  // as another type is picked.
  const isSupplier = draft.type === 'VENDOR'
  // In the short form a problem that is one of the faults is not repeated over the button. In the
  // full form it is, since the box it belongs to may be in a fold that is shut. The text also
  // waits for isTyped, so an untouched form can have its button disabled without showing anything
  // in red.
  const isShownAbove = problem !== null && Object.values(faults).includes(problem) && !showExtras
  return (
    <View style={styles.column}>
      {showExtras && <TypeSection form={form} />}
      {!editing && phoneContactsAvailable() && (
        <ChipWrap>
          <Chip label={tr('Add from phone contacts')} onPress={form.fromContacts} />
        </ChipWrap>
      )}
      <Input
        placeholder={isSupplier ? tr('Supplier name *') : `${tr(words.partyNameLabel)} *`}
        autoCapitalize="words"
        maxLength={200}
        value={draft.name}
        onChangeText={(name) => change({ name })}
      />
      <GuideAnchor id="newParty.phone">
        <Input
          placeholder={tr('Phone (optional)')}
          keyboardType="phone-pad"
          autoFocus={focus === 'phone'}
          value={draft.phone}
          onChangeText={(phone) => change({ phone })}
        />
      </GuideAnchor>
      <Fault>{faults.phone}</Fault>
      {(showExtras || asksGstin) && <GstinSection form={form} autoFocus={focus === 'gstin'} />}
      {showExtras && <MoreSections form={form} focus={focus} />}
      {problem !== null && form.isTyped && !isShownAbove && (
        <Words tone="danger">{tr(problem)}</Words>
      )}
      <GuideAnchor id="newParty.save">
        <Btn
          label={
            isSaving
              ? tr('Saving…')
              : editing
                ? tr('Save changes')
                : isSupplier
                  ? tr('Add supplier')
                  : tr('Add customer')
          }
          disabled={isSaving || problem !== null}
          onPress={form.save}
        />
      </GuideAnchor>
    </View>
  )
}

interface MoreSectionsProps {
  form: PartyFormState
  focus: PartyFormProps['focus']
}

/**
 * A fold that holds the box to be focused has to start open, so focus is read twice: "email" opens
 * the last fold and also puts the cursor in its email box. A new focus value needs both. "state"
 * opens the address fold without asking AddressSection for focus.
 */
function MoreSections({ form, focus }: MoreSectionsProps) {
  // The defs are handed on only with hasFields; otherwise PartyExtraFields gets an empty list,
  // while hasTags goes to it separately.
  const { draft, change, editing, faults, defs, hasTags, hasFields, rules } = form
  // Each of these is replaced as a whole by change(). The trade block also edits tags, which live
  // in extras and not in trade, so its onTags spreads the earlier extras around them; passing the
  // tags alone would drop the rest.
  const { extras, trade } = draft
  // A saved party has its folds open from the start, so what is on record is seen at once. For a
  // new one they stay shut unless the focus or a required credit limit opens them.
  const isSaved = editing !== undefined
  // A cashier who took the money of an old debt could make the debt smaller.
  const { barred = [] } = useMyBoxes()
  // Somebody barred from accounting.write can still give a new party its opening balance, but for
  // a saved one the whole credit fold is left out. A missing barred list counts as nothing barred.
  const mayWriteDebts = !isSaved || !barred.includes('accounting.write')
  return (
    <>
      <Fold
        title={tr('Address')}
        about={tr('State, billing and delivery address')}
        startsOpen={isSaved || focus === 'address' || focus === 'state'}
      >
        <AddressSection form={form} autoFocus={focus === 'address'} />
      </Fold>
      {mayWriteDebts && (
        <Fold
          title={tr('Credit and opening balance')}
          about={tr('How much they may owe, and what is owed already')}
          startsOpen={isSaved || rules.creditLimitRequired}
        >
          <CreditSection form={form} />
        </Fold>
      )}
      <PartyTradeBlock
        state={form.tradeState}
        value={trade}
        onChange={(next) => change({ trade: next })}
        tags={extras.tags}
        onTags={(tags) => change((before) => ({ ...before, extras: { ...before.extras, tags } }))}
      />
      <Fold
        title={tr('More about them')}
        about={tr('Other names, tags, people to call, PAN, email')}
        startsOpen={isSaved || focus === 'email'}
      >
        <Input
          placeholder={tr('PAN (optional)')}
          autoCapitalize="characters"
          maxLength={10}
          value={draft.pan}
          onChangeText={(pan) => change({ pan })}
        />
        <Fault>{faults.pan}</Fault>
        <Input
          placeholder={tr('Email (optional)')}
          keyboardType="email-address"
          autoCapitalize="none"
          autoFocus={focus === 'email'}
          value={draft.email}
          onChangeText={(email) => change({ email })}
        />
        <PartyExtraFields
          value={extras}
          onChange={(next) => change({ extras: next })}
          defs={hasFields ? defs : []}
          hasTags={hasTags}
        />
      </Fold>
    </>
  )
}

const styles = StyleSheet.create({ column: { gap: 11 } })
