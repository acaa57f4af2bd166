// Expo brings the loader of what a browser fetches later, such as a language's texts. An import that
// takes something by its name would run it only when that is first used.
import 'expo'
