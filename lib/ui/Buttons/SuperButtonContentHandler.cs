namespace Quorvik.UI;

/// <summary>Checks whether a button has the content that a visual needs, and shows it.</summary>
public interface ISuperButtonContentHandler
{
    bool HaveExpectedContent(IReadOnlyList<ISuperButtonContent> contents);
    void ApplyContent(IReadOnlyList<ISuperButtonContent> contents);
}

/// <summary>Handles one type of content.</summary>
public abstract class SuperButtonContentHandler<T> : Component, ISuperButtonContentHandler where T : ISuperButtonContent
{
    public virtual bool HaveExpectedContent(IReadOnlyList<ISuperButtonContent> contents)
    {
        for (int i = 0; i < contents.Count; i++)
            if (contents[i] is T) return true;
        return false;
    }

    public virtual void ApplyContent(IReadOnlyList<ISuperButtonContent> contents)
    {
        for (int i = 0; i < contents.Count; i++)
            if (contents[i] is T content)
            {
                ApplyContent(content);
                return;
            }
    }

    protected abstract void ApplyContent(T content);
}

/// <summary>Handles two types of content. If the button has both, the first one is used.</summary>
public abstract class SuperButtonContentHandler<T1, T2> : Component, ISuperButtonContentHandler
    where T1 : ISuperButtonContent where T2 : ISuperButtonContent
{
    public virtual bool HaveExpectedContent(IReadOnlyList<ISuperButtonContent> contents)
    {
        for (int i = 0; i < contents.Count; i++)
            if (contents[i] is T1 or T2) return true;
        return false;
    }

    public virtual void ApplyContent(IReadOnlyList<ISuperButtonContent> contents)
    {
        for (int i = 0; i < contents.Count; i++)
            switch (contents[i])
            {
                case T1 first: ApplyContent(first); return;
                case T2 second: ApplyContent(second); return;
            }
    }

    protected abstract void ApplyContent(T1 content);
    protected abstract void ApplyContent(T2 content);
}
