/**
 * Opens an IndexedDB database and gives a function that starts a new transaction at each call and
 * returns its store.
 */
export type Stores = (name: string, mode: IDBTransactionMode) => IDBObjectStore

export const done = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.addEventListener('success', () => resolve(request.result))
    request.addEventListener('error', () => reject(request.error ?? new Error('no storage')))
  })

/** A database of plain key-value stores. */
export async function openStores(database: string, names: readonly string[]): Promise<Stores> {
  const opening = indexedDB.open(database, 1)
  // This runs only where the database is new, as the version stays 1: a name added later gets no
  // store in an existing one.
  opening.addEventListener('upgradeneeded', () => {
    for (const name of names) opening.result.createObjectStore(name)
  })
  const db = await done(opening)
  return (name, mode) => db.transaction(name, mode).objectStore(name)
}
