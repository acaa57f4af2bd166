import { useLoad } from '#/ui/page/useLoad'
import { useNews } from './news'

/**
 * An answer that stands beside the one that a page is about, such as the sums of its list: there is nothing of it
 * until it has come, and it follows every save.
 */
export function useAside<T>(
  loader: () => Promise<T>,
  question: readonly unknown[] = [],
): T | undefined {
  const { data, reload } = useLoad(loader, question)
  useNews(reload)
  return data
}
