using System.Text;

namespace Quorvik.Core;

/// <summary>Reading.</summary>
public static partial class JSON
{
    /// <summary>Reads JSON tolerantly: missing or additional commas are accepted, and invalid values become null.</summary>
    sealed class Parser(byte[] json) : IDisposable
    {
        /// <summary>The maximum depth, which protects the stack.</summary>
        const int Deepest = 500;

        readonly StringBuilder m_stringBuilder = StringUtils.Pop();
        StringIterator m_json = new(json);

        enum TOKEN { NONE, CURLY_OPEN, CURLY_CLOSE, SQUARED_OPEN, SQUARED_CLOSE, COLON, COMMA, STRING, NUMBER, TRUE, FALSE, NULL }

        public object? Parse() => ParseByToken(NextToken(), 0);

        public void Dispose() => StringUtils.Push(m_stringBuilder);

        TOKEN NextToken()
        {
            byte next;
            do next = m_json.Read();
            while (next is (byte)' ' or (byte)'\t' or (byte)'\n' or (byte)'\r');
            switch (next)
            {
                case (byte)'"': return TOKEN.STRING;
                case (byte)',': return TOKEN.COMMA;
                case (byte)':': return TOKEN.COLON;
                case (byte)'[': return TOKEN.SQUARED_OPEN;
                case (byte)']': return TOKEN.SQUARED_CLOSE;
                case (byte)'{': return TOKEN.CURLY_OPEN;
                case (byte)'}': return TOKEN.CURLY_CLOSE;
                case StringIterator.End: return TOKEN.NONE;
            }
            m_json.PutBack();
            if (next is (byte)'-' or (>= (byte)'0' and <= (byte)'9')) return TOKEN.NUMBER;
            var word = m_json.ReadWord();
            return word.SequenceEqual("true"u8) ? TOKEN.TRUE
                : word.SequenceEqual("false"u8) ? TOKEN.FALSE
                : word.SequenceEqual("null"u8) ? TOKEN.NULL
                : TOKEN.NONE;
        }

        object? ParseByToken(TOKEN token, int depth) => token switch
        {
            TOKEN.CURLY_OPEN or TOKEN.SQUARED_OPEN when depth == Deepest => m_json.GiveUp(),
            TOKEN.CURLY_OPEN => ParseObject(depth + 1),
            TOKEN.SQUARED_OPEN => ParseArray(depth + 1),
            TOKEN.STRING => ParseString(),
            TOKEN.NUMBER => m_json.ReadNumber(),
            TOKEN.TRUE => true,
            TOKEN.FALSE => false,
            _ => null,
        };

        Dictionary<string, object?>? ParseObject(int depth)
        {
            var map = new Dictionary<string, object?>();
            while (true)
                switch (NextToken())
                {
                    case TOKEN.COMMA: break;
                    case TOKEN.NONE: return null;
                    case TOKEN.CURLY_CLOSE: return map;
                    default:
                        string key = ParseString();
                        if (NextToken() != TOKEN.COLON) return null;
                        map[key] = ParseByToken(NextToken(), depth);
                        break;
                }
        }

        List<object?>? ParseArray(int depth)
        {
            var list = new List<object?>();
            while (true)
                switch (NextToken())
                {
                    case TOKEN.COMMA: break;
                    case TOKEN.NONE: return null;
                    case TOKEN.SQUARED_CLOSE: return list;
                    case var token:
                        list.Add(ParseByToken(token, depth));
                        break;
                }
        }

        /// <summary>Starts after the opening quote. A string without an end ends with the text.</summary>
        string ParseString()
        {
            m_stringBuilder.Clear();
            while (true)
            {
                byte next = m_json.Read();
                if (next is (byte)'"' or StringIterator.End) return m_stringBuilder.ToString();
                if (next == '\\') ReadEscape();
                else if (next >= 0xC0) ReadSequence(next);
                else m_stringBuilder.Append((char)next);
            }
        }

        void ReadEscape()
        {
            switch (m_json.Read())
            {
                case (byte)'"': m_stringBuilder.Append('"'); break;
                case (byte)'/': m_stringBuilder.Append('/'); break;
                case (byte)'\\': m_stringBuilder.Append('\\'); break;
                case (byte)'b': m_stringBuilder.Append('\b'); break;
                case (byte)'f': m_stringBuilder.Append('\f'); break;
                case (byte)'n': m_stringBuilder.Append('\n'); break;
                case (byte)'r': m_stringBuilder.Append('\r'); break;
                case (byte)'t': m_stringBuilder.Append('\t'); break;
                case (byte)'u': m_stringBuilder.Append(m_json.ReadHex()); break;
            }
        }

        /// <summary>Reads a UTF-8 character of several bytes.</summary>
        void ReadSequence(byte first)
        {
            int more = first < 0xE0 ? 1 : first < 0xF0 ? 2 : 3;
            int letter = first & (0x3F >> more);
            for (int i = 0; i < more; i++)
            {
                byte next = m_json.Read();
                if (next == StringIterator.End) return;
                letter = letter << 6 | next & 0x3F;
            }
            if (more < 3)
            {
                m_stringBuilder.Append((char)letter);
                return;
            }
            letter -= 0x10000;
            m_stringBuilder.Append((char)(0xD800 + (letter >> 10 & 0x3FF))).Append((char)(0xDC00 + (letter & 0x3FF)));
        }
    }
}
