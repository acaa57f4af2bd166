import type { ReactNode } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { is403, isLost, isModuleOff } from '#/net/refusals'
import { useConnection } from '#/store/useConnection'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { SwitchedOff } from '#/ui/compact/SwitchedOff'
import { whyFailed } from '#/ui/compact/whyFailed'
import { Note } from '#/ui/doc/Note'
import { FormTop } from '#/ui/form/FormTop'
import type { LoadState } from '#/ui/page/useLoad'
import { useNews } from './news'
import { useSeesCosts } from './useCostText'

interface AnswerProps<T> {
  load: LoadState<T>
  /** How many rows stand for what is still to come. */
  rows?: number
  /** What is said without a connection, where the desk has a sentence of its own. */
  offline?: string | undefined
  /** What is said to whom the server shows nothing. */
  refused?: string | undefined
  /** It tells what the shop pays or earns. */
  costs?: boolean
  children: (answer: T) => ReactNode
}

/** What the server says to a question, or why there is no answer. It is asked again after every save. */
export function Answer<T>({
  load,
  rows = 4,
  offline,
  refused,
  costs = false,
  children,
}: AnswerProps<T>) {
  const { online } = useConnection()
  const { data, error, loading, reload } = load
  useNews(reload)
  const isHidden = !useSeesCosts() && costs
  const again = () => void reload()
  if (data !== undefined && !isHidden) {
    return (
      <>
        {error !== undefined && online && (
          <View style={{ marginBottom: 10 }}>
            <ErrorState
              title={tr('These may be old')}
              body={whyFailed(error, '')}
              onRetry={again}
            />
          </View>
        )}
        <FormTop>{children(data)}</FormTop>
      </>
    )
  }
  if (isModuleOff(error) && !refused) return <SwitchedOff />
  if (isHidden || is403(error)) {
    return <Note whole>{refused ?? tr('Your account cannot see this. Ask the owner.')}</Note>
  }
  if (error !== undefined) {
    if (!online && isLost(error)) {
      return (
        <Note>
          {offline ?? tr('This needs the internet. It comes from your books on the server.')}
        </Note>
      )
    }
    return <ErrorState body={whyFailed(error, '')} onRetry={again} />
  }
  // Nothing is asked where the screen still waits for a choice.
  return loading ? <LoadingRows rows={rows} /> : null
}
