// What the scenarios run against while the code is being written.
import { serveDraft } from '../build/draft'

await serveDraft()
