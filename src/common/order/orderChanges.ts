import { ref } from 'vue'

/**
 * Counts the changes to the user's orders in the shop. Add one after each change. The list of orders then loads again when the
 * user comes back to it.
 */
export const orderChanges = ref(0)
