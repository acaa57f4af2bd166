import { createContext, type ReactNode, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { CloseForm } from '#/desks/kit/useDeed'
import { useOpenForm } from '#/desks/kit/useOpenForm'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Here } from '#/ui/page/leaving'
import { Row } from '#/ui/page/Row'

const OpenForm = createContext<ReturnType<typeof useOpenForm> | null>(null)

/** Of all areas, tables and stations one is changed at a time. */
export const OneForm = ({ children }: { children: ReactNode }) => (
  <OpenForm value={useOpenForm()}>{children}</OpenForm>
)

interface PlanRowProps {
  id: string
  first: boolean
  name: string
  sub?: string
  /** What else can be done with it. */
  buttons: ReactNode
  children?: ReactNode
  /** Opens under it. */
  form: ReactNode
}

/** An area, a table or a station, with what the owner can do with it. */
export function PlanRow({ id, first, name, sub, buttons, children, form }: PlanRowProps) {
  const { online } = useConnection()
  const forms = useContext(OpenForm)
  const isOpen = forms?.openId === id
  return (
    <>
      <Row first={first}>
        <View style={styles.all}>
          <View style={styles.head}>
            <View style={styles.words}>
              <Body strong>{name}</Body>
              {sub ? <Body dim>{sub}</Body> : null}
            </View>
            <View style={styles.buttons}>
              <Btn
                small
                ghost
                label={isOpen ? tr('Cancel') : tr('Edit')}
                disabled={!online && !isOpen}
                onPress={() => forms?.toggle(id)}
              />
              {buttons}
            </View>
          </View>
          {children}
        </View>
      </Row>
      {isOpen && forms !== null && (
        <Here value={forms.place}>
          <CloseForm value={forms.close}>{form}</CloseForm>
        </Here>
      )}
    </>
  )
}

/** The form of a new one stands apart from the list above it. */
export const NewOne = ({ children }: { children: ReactNode }) => (
  <View style={styles.newOne}>{children}</View>
)

const styles = StyleSheet.create({
  newOne: { marginTop: 16 },
  all: { flex: 1, gap: 6 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  words: { flexGrow: 1, flexShrink: 1, minWidth: 96 },
  buttons: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
})
