using System.Buffers;
using System.Globalization;

namespace Quorvik.Core;

/// <summary>Reading the characters of a text.</summary>
public static partial class JSON
{
    /// <summary>Reads the bytes of a text.</summary>
    struct StringIterator(byte[] data)
    {
        /// <summary>Marks the end; this byte never occurs in UTF-8.</summary>
        public const byte End = 255;

        static readonly SearchValues<byte> s_terminators = SearchValues.Create(" \t\n\r\",:[]{}"u8);

        int m_currentIndex;

        public byte Read() => m_currentIndex < data.Length ? data[m_currentIndex++] : End;

        public void PutBack() => m_currentIndex--;

        /// <summary>Skips the rest of the text.</summary>
        public object? GiveUp()
        {
            m_currentIndex = data.Length;
            return null;
        }

        public ReadOnlySpan<byte> ReadWord()
        {
            var word = Word();
            m_currentIndex += word.Length;
            return word;
        }

        public char ReadHex()
        {
            int code = 0;
            for (int i = 0; i < 4; i++)
            {
                byte digit = Read();
                if (!char.IsAsciiHexDigit((char)digit)) throw new FormatException("\\u needs four hexadecimal digits.");
                code = code << 4 | Convert.ToInt32(((char)digit).ToString(), 16);
            }
            return (char)code;
        }

        /// <summary>
        /// Returns a double if there is a decimal point, otherwise a long. Stops after the number; null if there is none.
        /// </summary>
        public object? ReadNumber()
        {
            var word = Word();
            bool hasPoint = word.Contains((byte)'.');
            int length = word[0] == '-' ? 1 : 0;
            length += Digits(word[length..]);
            if (hasPoint)
            {
                if (length < word.Length && word[length] == '.') length += 1 + Digits(word[(length + 1)..]);
                length += Exponent(word[length..]);
            }
            var number = word[..length];
            m_currentIndex += length;
            if (hasPoint && double.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out double real)) return real;
            if (!hasPoint && number.Length > 0 && char.IsAsciiDigit((char)number[^1]))
                return long.TryParse(number, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long whole) ? whole
                    : number[0] == '-' ? long.MinValue : long.MaxValue;
            // This is no number, so the rest of the word is skipped.
            m_currentIndex += word.Length - length;
            return null;
        }

        readonly ReadOnlySpan<byte> Word()
        {
            var rest = data.AsSpan(m_currentIndex);
            int end = rest.IndexOfAny(s_terminators);
            return end < 0 ? rest : rest[..end];
        }

        static int Digits(ReadOnlySpan<byte> text)
        {
            int count = text.IndexOfAnyExceptInRange((byte)'0', (byte)'9');
            return count < 0 ? text.Length : count;
        }

        static int Exponent(ReadOnlySpan<byte> text)
        {
            if (text.Length < 2 || text[0] is not ((byte)'e' or (byte)'E')) return 0;
            int sign = text[1] is (byte)'+' or (byte)'-' ? 1 : 0;
            int digits = Digits(text[(1 + sign)..]);
            return digits == 0 ? 0 : 1 + sign + digits;
        }
    }
}
