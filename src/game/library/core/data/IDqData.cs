namespace T;

partial class IDqData
{
    public bool GetIsChanged() => _isChanged;

    /// Marks the record as changed. For a piece of a record, this marks the whole record.
    public void MakeChangedTrue()
    {
        var data = this;
        if (_kind is > Kind.UdPiece_Min and < Kind.UdPiece_End)
            data = DqData.Get(Enum.Parse<Kind>(_kind.ToString().Replace("Piece", ""))) ?? this;
        data._isChanged = true;
    }

    /// Reports the differences from an older copy.
    public virtual void GetDifferenceMemberNames(IDqData checkRaw) { }
}
