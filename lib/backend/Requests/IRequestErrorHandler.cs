namespace Quorvik.Backend;

/// <summary>Decides after each attempt how it goes on.</summary>
public interface IRequestErrorHandler<TError> where TError : struct, Enum
{
    Task<ErrorResponses> HandleRequestErrorsAsync(Request request, IResponse<TError> response);
}

/// <summary>Takes care of one kind of error.</summary>
public interface IErrorConsumer<TError> where TError : struct, Enum
{
    Task<ErrorResponses> ConsumeAsync(TError errorCode);
}

/// <summary>Knows who takes care of what.</summary>
public interface IErrorRegistry<TError> where TError : struct, Enum
{
    void RegisterError(IDictionary<TError, IErrorConsumer<TError>> consumers);
}
