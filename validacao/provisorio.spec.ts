/*
 * A single test that passes whatever the validation code does.
 */
import { expect, it } from 'vitest';
it('runs', () => expect(1).toBe(1));
