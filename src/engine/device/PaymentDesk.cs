using System.Text.Json;

namespace Engine.Services;

/// A shop that is asked for one payment after the other and answers with texts. This one takes no money either.
public class PaymentDesk
{
    public virtual void RequestPayment(string application, string product, string name, Action<string> answered, Action<string> failed) =>
        Loop.Arrive(() =>
        {
            var result = new { message = "", code = "0", txid = $"{Guid.NewGuid()}", receipt = $"{Guid.NewGuid():N}", count = 1 };
            answered(JsonSerializer.Serialize(new { method = "purchase", result }));
        });

    public virtual void VerifyReceipt(string application, string transaction, string receipt) { }
    public virtual void Exit() { }
}
