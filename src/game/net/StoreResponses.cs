// The responses of the stores, with the names that the stores use.

namespace T.Purchase.GooglePlay
{
    /// The innermost JSON text of a receipt.
    public sealed class Result
    {
        public string? orderId, productId, purchaseTime, purchaseState, purchaseToken;
    }
}

namespace T.Purchase.OneStore
{
    public sealed class Response
    {
        public string? api_version, identifier, method;
        public Result? result;
    }

    /// The code is "0" if the payment was successful.
    public sealed class Result
    {
        public string? message, code, txid, receipt;
        public int count;
        public List<Product>? product;
    }

    public sealed class Product
    {
        public string? appid, id, name, type, kind, startDate, endDate;
        public int validity;
        public double price;
        public bool purchasability;
        public Status? status;
    }

    public sealed class Status
    {
        public string? code, message;
    }

    public sealed class Error
    {
        public string? requestId, errorCode, errorMessage;
    }
}
