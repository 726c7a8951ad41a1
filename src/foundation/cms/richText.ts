type RichTextSpan = { start: number; end: number; type: string; data?: { url?: string; label?: string } };

/** A paragraph, heading or list item of the editors' content. */
export type RichTextBlock = { type: string; text: string; spans: RichTextSpan[] };
