type RichTextSpan = { start: number; end: number; type: string; data?: { url?: string; label?: string } };

/** A paragraph, heading or list item as editors write it. */
export type RichTextBlock = { type: string; text: string; spans: RichTextSpan[] };
