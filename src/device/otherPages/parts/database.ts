export const answerOf = <Value>(request: IDBRequest<Value>) =>
  new Promise<Value>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** Lets `use` work on the one store of a database, which all pages see alike. */
export async function withStore<Result>(
  name: string,
  mode: IDBTransactionMode,
  use: (store: IDBObjectStore) => Promise<Result>,
) {
  const opening = indexedDB.open(name);
  opening.onupgradeneeded = () => opening.result.createObjectStore("turn");
  const database = await answerOf(opening);
  try {
    return await use(database.transaction("turn", mode).objectStore("turn"));
  } finally {
    database.close();
  }
}
