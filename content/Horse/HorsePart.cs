namespace Content;

/// <summary>The islands of a horse's texture. Each leg, hoof, ear and eye is separate, so that coats can paint them individually.</summary>
enum HorsePart { Body, Head, Leg, Hoof, Sole, EarOuter, EarInner, Eye }
