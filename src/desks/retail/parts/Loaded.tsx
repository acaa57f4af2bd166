import { Loaded as ReportLoaded, type LoadedProps } from '#/books/reports/parts/Loaded'
import { tr } from '#/i18n/tr'
import { problemText } from '#/ui/page/failures'

/** What a desk reads from the server, or why it is not there yet. */
export const Loaded = <T,>({ load, children }: Pick<LoadedProps<T>, 'load' | 'children'>) => (
  <ReportLoaded
    load={load}
    offline={tr('This needs the internet. It comes from your books on the server.')}
    refused={problemText(load.error)}
  >
    {children}
  </ReportLoaded>
)
