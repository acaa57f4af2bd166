import { useState } from 'react'
import { searchText } from '#/billing/searchText'
import { tr } from '#/i18n/tr'
import { asCustomer, pickMade } from '#/masters/parties/asCustomer'
import { PartyForm } from '#/masters/parties/parts/PartyForm'
import type { Customer } from '#/store/records/Customer'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { ChoiceBox } from '#/ui/doc/ChoiceBox'
import { FarmerForm } from './FarmerForm'
import { PartyList } from './PartyList'
import type { PartyPick } from './partyPick'
import { usePartyPick } from './usePartyPick'

interface CustomerFieldProps {
  value: PartyPick | null | undefined
  /** With what the phone knows of them. */
  onChange: (party: PartyPick, record?: Customer) => void
  /** Where a document may be without one. */
  onEmpty?: (() => void) | undefined
  disabled?: boolean | undefined
  /** Who it is, as somebody typed it before: nobody types it again to add them. */
  known?: { name: string; phone?: string | null | undefined } | undefined
  side?: 'CUSTOMER' | 'VENDOR' | undefined
  /**
   * Whoever is picked among the suppliers becomes a customer, too. True where most are suppliers, such as airlines that
   * pay commission; false where somebody is only looked up, or pays what is no sale. Else they are found once no customer fits.
   */
  withSuppliers?: boolean | undefined
  /** The suppliers are farmers, who are added with the way they are paid. */
  farmer?: boolean | undefined
}

function wordsFor(supplier: boolean, farmer: boolean) {
  if (farmer) {
    const none = tr('No farmers match — add one with New farmer.')
    return { one: tr('Farmer'), add: tr('New farmer'), hint: tr('Choose farmer'), none }
  }
  if (supplier) {
    const none = tr('No suppliers match — add one with New supplier.')
    return { one: tr('Supplier'), add: tr('New supplier'), hint: tr('Choose supplier'), none }
  }
  const none = tr('No customers match — add one with New customer.')
  return { one: tr('Customer'), add: tr('New customer'), hint: tr('Choose customer'), none }
}

/** The party of a document, chosen from those on the phone or added on the spot. */
export function CustomerField({
  value,
  onChange,
  onEmpty,
  disabled,
  known,
  side = 'CUSTOMER',
  withSuppliers,
  farmer = false,
}: CustomerFieldProps) {
  const [open, setOpen] = useState(false)
  const [adding, setAdding] = useState(false)
  const [search, setSearch] = useState('')
  const supplier = side === 'VENDOR'
  const words = wordsFor(supplier, farmer)

  const close = () => {
    setOpen(false)
    setAdding(false)
  }
  const take = (party: PartyPick, record?: Customer) => {
    onChange(party, record)
    close()
  }
  const { sending, pick } = usePartyPick(open, take)
  const typed = search.trim()
  // Three letters of a name are enough to see that nobody has it yet.
  const isKnown = known !== undefined && searchText(known.name).includes(searchText(typed))
  const newName = (isKnown && known?.name) || typed || undefined

  return (
    <>
      <ChoiceBox
        text={value?.name}
        hint={words.hint}
        disabled={disabled}
        onPress={() => setOpen(true)}
        onEmpty={onEmpty}
      />
      <Sheet visible={open} title={adding ? words.add : words.one} onClose={close}>
        {adding ? (
          <SheetScroll>
            {farmer ? (
              <FarmerForm initialName={newName} onSaved={take} />
            ) : (
              <PartyForm
                initialName={newName}
                initialPhone={(isKnown && known?.phone) || undefined}
                initialType={supplier ? 'VENDOR' : undefined}
                onSaved={(party) => {
                  // Should it not reach the server now, it is in the list to be picked later.
                  setAdding(false)
                  void pick(party)
                }}
              />
            )}
          </SheetScroll>
        ) : (
          <PartyList
            supplier={supplier}
            withSuppliers={withSuppliers}
            addLabel={words.add}
            nothing={words.none}
            search={search}
            onSearch={setSearch}
            sending={sending}
            onPick={(party) =>
              !supplier && party.type === 'VENDOR'
                ? void pickMade(asCustomer(party), (made) => void pick(made))
                : void pick(party)
            }
            onAdd={() => setAdding(true)}
          />
        )}
      </Sheet>
    </>
  )
}
