using System.Runtime.InteropServices;

namespace Quorvik.UI;

/// <summary>Whose letters help out on some systems, language by language.</summary>
public sealed record PlatformFontFallback(OSPlatform[] Platforms, params LanguageSpecificFontFiles[] LanguageSpecificFontFiles);
