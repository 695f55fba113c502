using System.Runtime.InteropServices;

namespace Quorvik.UI;

/// <summary>The fallback fonts of each language, for certain operating systems.</summary>
public sealed record PlatformFontFallback(OSPlatform[] Platforms, params LanguageSpecificFontFiles[] LanguageSpecificFontFiles);
