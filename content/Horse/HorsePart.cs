namespace Content;

/// <summary>The islands of a horse's texture. Each leg, hoof, ear and eye is its own, so that coats can paint them one by one.</summary>
enum HorsePart { Body, Head, Leg, Hoof, Sole, EarOuter, EarInner, Eye }
