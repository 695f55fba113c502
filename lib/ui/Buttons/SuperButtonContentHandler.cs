namespace Quorvik.UI;

/// <summary>Says whether a button has what a visual needs, and puts it there.</summary>
public interface ISuperButtonContentHandler
{
    bool HaveExpectedContent(IReadOnlyList<ISuperButtonContent> contents);
    void ApplyContent(IReadOnlyList<ISuperButtonContent> contents);
}

/// <summary>Takes one kind of content.</summary>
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

/// <summary>Takes either of two kinds, whichever the button was given first.</summary>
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
