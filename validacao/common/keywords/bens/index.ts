/*
 * Contributes an empty set of keywords: this group adds no rule.
 */
import type { Palavras } from '../../tipos';

export const bens: Palavras = {};
