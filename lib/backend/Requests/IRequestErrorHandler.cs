namespace Quorvik.Backend;

/// <summary>Decides after each attempt whether a request is repeated.</summary>
public interface IRequestErrorHandler<TError> where TError : struct, Enum
{
    Task<ErrorResponses> HandleRequestErrorsAsync(Request request, IResponse<TError> response);
}

/// <summary>Handles one error code.</summary>
public interface IErrorConsumer<TError> where TError : struct, Enum
{
    Task<ErrorResponses> ConsumeAsync(TError errorCode);
}

/// <summary>Registers the consumers of error codes.</summary>
public interface IErrorRegistry<TError> where TError : struct, Enum
{
    void RegisterError(IDictionary<TError, IErrorConsumer<TError>> consumers);
}
